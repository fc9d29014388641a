using Vuro.ToolKit.Analytics.SelfHosted.Service;
using Vuro.ToolKit.StandardMenus;

namespace Game;

/// <summary>Builds the note about privacy. Its big green key is all that a child needs.</summary>
internal static class PrivacyBuilder
{
    public static SceneObject Build()
    {
        var root = PanelKit.AddRoot("Privacy");
        var unit = root.Object.AddComponent<PrivacyMenuUnit>();
        PanelKit.AddSheet<ButtonWidget>(root.Transform);
        PanelKit.AddGuest(root.Transform);
        var panel = PanelKit.AddPanel(root.Transform);
        PanelKit.AddPaper(panel, 640, 492, 680, 364);
        PanelKit.AddCornerThing(panel, "panel-diary", 320, 332);
        PanelKit.AddText("zuna/PRIVACY_TITLE", panel, 34, 640, 380, 580);
        PanelKit.AddText(EndpointInfo.HasServer ? "zuna/PRIVACY_COUNTED" : "zuna/PRIVACY_TEXT", panel, 24, 640, 435, 600, 2);
        var link = PanelKit.AddButton<PrivacyLinkButton>("Link", panel, 640, 518, 300, 40);
        link.text = PanelKit.AddText("zuna/PRIVACY_LINK", link.Transform, 20, 0, 0, 400).GetComponent<Label>()!;
        var line = WindowLayout.Add("Line", link.Transform, 0, 12, 0, 0).Object.AddComponent<Picture>();
        (line.Color, line.TakesPointers) = (GameColors.Ink, false);
        link.underline = line.RectTransform;
        unit.acceptedButton = PanelKit.AddKey<ButtonWidget>("zuna/PRIVACY_KEY", panel, 640, 594, 360, GameColors.Leaf);
        return root.Object;
    }
}
