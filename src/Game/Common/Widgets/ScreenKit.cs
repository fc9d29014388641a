using Vuro.ToolKit.StandardMenus;

namespace Game;

/// <summary>What the builders of several screens add to their things.</summary>
public static class ScreenKit
{
    /// <exception cref="ArgumentException">There is no such controller.</exception>
    public static AnimatorController Controller(string name) =>
        Resources.Load<AnimatorController>("Animation/controllers/" + name) ?? throw new ArgumentException($"There is no controller '{name}'.");

    /// <param name="clip">In the folder "interface"; none is the thing as it rests.</param>
    /// <exception cref="ArgumentException">There is no such clip.</exception>
    public static AnimatorState State(string name, string? clip) => new()
    {
        Name = name,
        Tag = name,
        Clip = clip == null ? null : Resources.Load<AnimationClip>("Animation/interface/" + clip) ?? throw new ArgumentException($"There is no clip '{clip}' for the interface."),
    };

    /// <summary>At once, not after the wobble.</summary>
    public static void ActOnRelease(TouchWidget.ButtonWidgetSettings settings) =>
        (settings.asyncTouch, settings.asyncFrameRunTouch) = (true, 0);

    /// <summary>Stars, flicks and scraps of paper in the colours of the game.</summary>
    public static Particles AddSparks(SceneObject place)
    {
        var sparks = place.AddComponent<Particles>();
        sparks.Pictures = [WindowLayout.Load("spark-star"), WindowLayout.Load("spark-flick"), WindowLayout.Load("spark-scrap")];
        sparks.Tints = [GameColors.Sun, GameColors.Coral, GameColors.Aqua, GameColors.Violet, GameColors.Leaf, GameColors.Orange, GameColors.Pink];
        return sparks;
    }
}
