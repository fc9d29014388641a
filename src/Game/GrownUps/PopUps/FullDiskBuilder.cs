using Vuro.ToolKit.StandardMenus;

namespace Game;

/// <summary>Builds the panel that tells of a disk that takes no paintings.</summary>
internal static class FullDiskBuilder
{
    /// <param name="term">The text of the key.</param>
    /// <param name="color">White without one.</param>
    public static SceneObject Build(string term, Color? color = null)
    {
        var panel = SmallPanelBuilder.AddPanel<ButtonWidget>("FULL", "panel-box", out var root, out var sheet, out var close);
        var unit = root.AddComponent<FullDiskMenuUnit>();
        unit.key = PanelKit.AddKey<ButtonWidget>(term, panel, 640, SmallPanelBuilder.KeyY, 300, color);
        unit.back = [sheet, close];
        return root;
    }
}
