namespace Vuro.Engine;

/// <summary>What all components share.</summary>
public static class Components
{
    /// <summary>Hands its services to a component before it wakes; set by the composition root.</summary>
    public static Action<Component>? Inject { get; set; }
}
