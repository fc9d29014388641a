using Vuro.ToolKit.AnimatorsTools;

namespace Game;

/// <summary>
/// Darkens all that lies behind a menu, and what the window may have beside the picture. Where menus lie over one another, only
/// the darkest sheet shows.
/// </summary>
public sealed class DarkSheet : Behaviour
{
    private static readonly List<DarkSheet> Open = [];

    private AlphaController shade = null!;

    static DarkSheet() => StaticState.OnReset(Open.Clear);

    protected override void Wake() => shade = GetComponent<AlphaController>()!;

    protected override void OnEnable() => Open.Add(this);

    protected override void OnDisable()
    {
        Open.Remove(this);
        ShowDarkest();
    }

    protected override void LateUpdate() => ShowDarkest();

    private static void ShowDarkest()
    {
        var darkest = Open.MaxBy(static s => s.shade.alpha);
        foreach (var sheet in Open) sheet.GetComponent<Picture>()!.Enabled = sheet == darkest;
        Screen.Surround = Color.Lerp(Color.White, PanelKit.Ink, darkest?.shade.alpha ?? 0);
    }
}
