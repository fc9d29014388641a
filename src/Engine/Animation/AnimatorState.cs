namespace Vuro.Engine;

/// <summary>One state, or a group of states that stands for its members in <see cref="AnimatorWay.From"/>.</summary>
public sealed class AnimatorState
{
    public string Name = "";

    /// <summary>What the game asks for to know what a figure is doing; a group's tag counts for members without one.</summary>
    public string Tag = "";

    /// <summary>None keeps everything at rest.</summary>
    public AnimationClip? Clip;

    public float Speed = 1;

    /// <summary>What else happens while the state lasts.</summary>
    public StateBehaviour[] Behaviours = [];

    /// <summary>Of a group: its members.</summary>
    public AnimatorState[] States = [];

    /// <summary>Of a group: the member to begin with when none of the <see cref="Entries"/> fits; none: the first.</summary>
    public string Start = "";

    /// <summary>Of a group: which member to begin with; looked at after the group's behaviours have heard of the entry.</summary>
    public AnimatorEntry[] Entries = [];
}

/// <summary>A member to begin with, and the condition for it.</summary>
public sealed class AnimatorEntry
{
    public string To = "";
    public string When = "";
}
