using Vuro.ToolKit.Scenario;

namespace Vuro.ToolKit.CrossPromotion.Runtime;

/// <summary>
/// Finds what an icon or a banner moves with: below "CTRL" and there "ICO_CTRL" or "BANNER_CTRL" a player with the clips
/// "intro" and "background". Templates of revision 2 may have the background as scenarios.
/// </summary>
internal static class PromoAnimationParts
{
    private const string Root = "CTRL", IconRoot = "ICO_CTRL", BannerRoot = "BANNER_CTRL", Intro = "intro", Background = "background", Scenarios = "Scenarios";

    /// <summary>Says which part a template lacks.</summary>
    public sealed class MissingException(string message) : Exception(message);

    /// <exception cref="MissingException"/>
    public static (PromoAnimationClip? Intro, IPromoAnimationItem? Background) Find(SceneObject template, bool isIcon, PromoAnimationSettings settings, int revision)
    {
        var ctrl = template.Name == Root ? template.Transform : template.Transform.FindBelow(Root) ?? throw NoChild(Root);
        var rootName = isIcon ? IconRoot : BannerRoot;
        var root = ctrl.Find(rootName) ?? throw NoChild(rootName);
        var player = FindPlayer(root) ?? throw new MissingException($"No animation component found on object '{rootName}'.");
        player.Stop();
        (player.PlayAutomatically, player.Clip) = (false, null);

        PromoAnimationClip? intro = null;
        if (settings.useIntro) intro = player[Intro] != null ? new(player, Intro) : throw new MissingException("No intro animation found.");
        return (intro, settings.useBckg ? FindBackground(ctrl, root, player, revision) : null);
    }

    private static IPromoAnimationItem FindBackground(Transform ctrl, Transform root, ClipAnimation player, int revision)
    {
        if (player[Background] != null) return new PromoAnimationClip(player, Background);
        if (!PromoBundleRevisions.DoesRevisionSupportScenario(revision))
            throw new MissingException("background animation should consist of single clip, which can't be found!");
        var scenarios = ctrl.Find(Scenarios) ?? throw new MissingException($"can not find scenarios parent ('{Scenarios}')!");
        var background = scenarios.Find(Background) ?? throw new MissingException($"can not find background scenarios parent ('{Background}')!");
        if (FindScenario(background, "reset", ctrl) is { } reset && FindScenario(background, "play", ctrl) is { } play) return new PromoAnimationScenario(root.Object, reset, play);
        throw new MissingException("background animation should have both 'reset' and 'play' scenarios!");
    }

    private static ScenarioPlayer? FindScenario(Transform background, string name, Transform ctrl) =>
        background.Find(name) is { } found ? found.GetComponent<ScenarioPlayer>() ?? PromoScript.Prepare(found.Object, ctrl) : null;

    private static MissingException NoChild(string name) => new($"No child object named '{name}' found.");

    /// <summary>The first one that is on whenever the root is; the template itself may sleep.</summary>
    private static ClipAnimation? FindPlayer(Transform root)
    {
        if (root.GetComponent<ClipAnimation>() is { } own) return own;
        foreach (var child in root.Children)
            if (child.Object.IsActive && FindPlayer(child) is { } below)
                return below;
        return null;
    }
}
