using Vuro.ToolKit.StandardMenus;

namespace Game;

/// <summary>Takes the place of the dark sheet behind a gate and of the gate's panel, and leaves everything else where it is.</summary>
public sealed class WhitePage : FullscreenDialogBackgroundBase
{
    protected override void Start() => GetComponentInParent<MenuRoot>()?.Object.GetComponentInChildren<PanelSides>()?.MoveToCorner(CloseButton!);
}
