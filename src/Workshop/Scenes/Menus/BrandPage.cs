/*
 * Fills a menu page with a sample panel and one key for each brand. A key stores the brand in the
 * shared project settings, destroys the panel and builds a new one, so nothing has to be restyled
 * in place. AddPanel lays out signs, shapes and stickers, and the two brand components on the
 * panel choose among them.
 */
using System.Numerics;
using Game;
using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.Enums;
using Vuro.ToolKit.StandardMenus;
using Vuro.ToolKit.Utilities.Gui.UI;

namespace Workshop;

/// <summary>A panel of rounded rectangles that takes the look of a brand. The whole workshop has the brand that is chosen here.</summary>
public static class BrandPage
{
    public static void Fill(MenuPage page)
    {
        // The keys share this variable, so each press destroys the panel that the last one made.
        var panel = AddPanel(page);
        foreach (var brand in Enum.GetValues<QuentaAppBrand>())
            page.AddKey($"{brand}", () =>
            {
                // Set before the new panel is built, so that its components meet the new brand
                // when they wake.
                PrjSettings.instance.Brand = brand;
                EngineObject.Destroy(panel);
                // Held until the handler returns, when the styles and the stickers have been
                // assigned.
                using var hold = Scenes.HoldWakes();
                panel = AddPanel(page);
                return null;
            });
    }

    private static SceneObject AddPanel(MenuPage page)
    {
        var panel = WindowLayout.Add("Panel of a brand", page.Paper, 640, 440, 0, 0).Object;
        // Both signs lie at the same place, so only one of them should show at a time.
        var (own, others) = (AddSign("tape-coral"), AddSign("tape-aqua"));
        panel.AddComponent<BrandStyleSelector>().BrandStyles =
        [
            new() { Brands = [QuentaAppBrand.BRIXTESSARO], Targets = [others] },
            new() { Brands = [QuentaAppBrand.VURO, QuentaAppBrand.VUROOXEL, QuentaAppBrand.VUROOU], Targets = [own] },
        ];
        AddShape("bodyStroke", panel.Transform, new Vector2(760, 460), GameColors.Ink, 1, 120).SetActive(false);
        AddShape("body", panel.Transform, new Vector2(790, 490), new Color(1, 0.92f, 0.71f), 2);
        // A radius of 60 on a side of 120 makes it a circle.
        var close = AddShape("closeButton", panel.Transform, new Vector2(120), GameColors.Sun, 3, 60);
        // Added rather than set, which keeps the z of -3 from AddShape.
        close.Transform.LocalPosition += new Vector3(330, 190, 0);
        var additional = new SceneObject("additional", panel.Transform) { Layer = panel.Layer };
        // Each brand shows two of them.
        foreach (var (sticker, x) in new[] { ("bow", -80), ("crown", -80), ("flower", 80), ("heart", 80) })
            WindowLayout.AddPicture(sticker, additional.Transform, "sticker-" + sticker, x, 0).Object.SetActive(sticker == "bow");
        panel.AddComponent<UniversalBrandStyleSwitcher>().Additional = additional.Transform;
        return panel;

        Transform AddSign(string drawing) => WindowLayout.AddPicture(drawing, panel.Transform, drawing, 0, -128).Transform;
    }

    private static SceneObject AddShape(string name, Transform parent, Vector2 size, Color color, float depth, float radius = 30)
    {
        var shape = new SceneObject(name, parent) { Layer = parent.Object.Layer };
        // The depth is negated: stroke, body and close button get z -1, -2 and -3, so that they do
        // not lie in one plane.
        shape.Transform.LocalPosition = new Vector3(0, 0, -depth);
        var mesh = shape.AddComponent<RoundRectMesh>();
        (mesh.size, mesh.color, mesh.raycastTarget) = (size, color, false);
        (mesh.roundRect.overrides, mesh.roundRect.borderRadius) = (RoundRect.Overrides.all, radius);
        return shape;
    }
}
