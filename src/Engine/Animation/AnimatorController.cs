namespace Vuro.Engine;

/// <summary>
/// The states of an <see cref="Animator"/> and the ways between them, as people write them. Names of parameters may be
/// followed by their value at the start: "Speed = 1".
/// </summary>
public sealed class AnimatorController : SettingsAsset
{
    /// <summary>On or off.</summary>
    public string[] Flags = [];

    /// <summary>On until a way that asks for them is taken.</summary>
    public string[] Triggers = [];

    public string[] Ints = [];
    public string[] Floats = [];

    /// <summary>The first state; none: the first in the list.</summary>
    public string Start = "";

    public AnimatorState[] States = [];

    /// <summary>The first one that fits is taken.</summary>
    public AnimatorWay[] Ways = [];

    private AnimatorGraph? graph;

    /// <summary>What the animators work with; made once, so changes after the first use are not seen.</summary>
    internal AnimatorGraph Graph => graph ??= new AnimatorGraph(this);
}
