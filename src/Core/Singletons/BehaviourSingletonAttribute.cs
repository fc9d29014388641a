namespace Vuro.ToolKit.Singletons;

/// <summary>Says how the one component of a <see cref="BehaviourSingleton{T}"/> is found; without it, all is false.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class BehaviourSingletonAttribute(bool onlyActive = false, bool autoCreate = false, bool surviveSceneLoads = false) : Attribute
{
    /// <summary>The search passes over inactive objects.</summary>
    public bool OnlyActive { get; set; } = onlyActive;

    /// <summary>When none is found, one is made.</summary>
    public bool AutoCreate { get; set; } = autoCreate;

    /// <summary>The one that was made stays through scene loads.</summary>
    public bool SurviveSceneLoads { get; set; } = surviveSceneLoads;
}
