namespace Vuro.Engine;

/// <summary>How a figure bends the clips that it shares with others; counts for everything animated on its object and below.</summary>
public sealed class MotionStyle : Component
{
    /// <summary>The figure's size in units; clips shift parts by shares of it.</summary>
    public float Size = 1;

    /// <summary>1 moves as far as the clip says.</summary>
    public float Strength = 1;

    /// <summary>1 moves as fast as the clip says; counts for <see cref="Animator"/>s.</summary>
    public float Tempo = 1;

    public PartStyle[] Parts = [];

    /// <summary>Resource folder of the figure's own clips, if it has any: one there replaces the shared clip of the same name.</summary>
    public string OwnClips = "";

    /// <summary>The clip that a figure moves by when a shared one is asked for.</summary>
    internal static AnimationClip? Choose(SceneObject figure, AnimationClip? shared) =>
        figure.GetComponentInParent<MotionStyle>() is { } style ? style.ChoiceFor(shared) : shared is { IsAlive: true } ? shared : null;

    /// <summary>The figure's own clip where it has one, and else the shared one.</summary>
    public AnimationClip? ChoiceFor(AnimationClip? shared) =>
        shared is not { IsAlive: true } ? null
        : OwnClips == "" ? shared
        : Resources.Load<AnimationClip>($"{OwnClips}/{shared.Name}") ?? shared;

    internal float StrengthOf(string part)
    {
        foreach (var style in Parts)
            if (style.Part == part)
                return Strength * style.Strength;
        return Strength;
    }
}

/// <summary>A part that moves more or less than the rest of its figure.</summary>
public sealed class PartStyle
{
    public string Part = "";
    public float Strength = 1;
}
