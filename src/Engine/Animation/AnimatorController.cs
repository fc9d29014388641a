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

/// <summary>A way from one state to another, taken as soon as its conditions hold.</summary>
public sealed class AnimatorWay
{
    /// <summary>States or groups, with commas between them; "any" for every state but the target.</summary>
    public string From = "";

    public string To = "";

    /// <summary>Conditions, joined with "and": "Run", "not Run", "RandomNum = 2", "Speed > 0.5". None: at the end of the clip.</summary>
    public string When = "";

    /// <summary>The share of the clip that must have played, 1 for all; below 0: not asked for.</summary>
    public float After = -1;

    /// <summary>Seconds in which one pose passes into the other.</summary>
    public float Blend = 0.15f;
}
