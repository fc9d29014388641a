namespace Vuro.Engine;

/// <summary>Marks a private field that the container fills.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class InjectAttribute : Attribute
{
    /// <summary>A missing binding leaves the field as it is.</summary>
    public bool Optional { get; init; }
}
