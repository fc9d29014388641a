/*
 * Registers a function that builds the background under the name in Template. It makes the sheet,
 * the band, the close button and the back key as children of one root, and hands them to the
 * dialog background together with the rectangles and depths for laying them out.
 */
using System.Numerics;
using Game;
using Vuro.ToolKit.StandardMenus;
using Vuro.ToolKit.StandardMenus.ParentalGate.UIView;

namespace Workshop;

/// <summary>Builds a background for gates with a band along its upper edge, which takes the gate's title and has a button to close it.</summary>
public static class BandBackgroundBuilder
{
    public const string Template = "Workshop/gate-band";

    private const float BandHeight = 140;

    public static void RegisterTemplates() => Resources.RegisterTemplate(Template, static () =>
    {
        var root = new SceneObject("Background") { Layer = GameLayers.Menus };
        var background = root.AddComponent<FullscreenDialogBackground>();
        background.Background = PanelKit.AddSheet<ButtonWidget>(root.Transform, isWhite: true).Transform;
        var band = WindowLayout.Add("Band", root.Transform, 0, 0, 1280, BandHeight).Object.AddComponent<Picture>();
        band.Color = GameColors.Sun;
        background.HeaderBackground = band.Transform;
        background.CloseButton = PanelKit.AddClose<ButtonWidget>(root.Transform, 0, 0);
        background.MainRect = PanelKit.Frame;
        // Sizes are in layout units until Pixel scales them. The y is 360 - 140 / 2 = 290, and
        // BandHeight also sizes the picture, so band and header stay equally high. The width of
        // 1080 is 200 less than the picture's.
        background.HeaderRect = new Rect(new Vector2(0, 360 - BandHeight / 2) * WindowLayout.Pixel, new Vector2(1080, BandHeight) * WindowLayout.Pixel);
        (background.BackgroundZ, background.HeaderBackgroundZ, background.CloseButtonZ) = (PanelKit.SheetDepth, PanelKit.SheetDepth / 2, PanelKit.ButtonDepth);
        background.EscapeButton = new SceneObject("Back key", root.Transform).AddComponent<ParentalGateEscapeButton>();
        background.EscapeButton.widgetSettings.isTouchEffect = false;
        return root;
    });
}
