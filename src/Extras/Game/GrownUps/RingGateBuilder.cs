using Vuro.ToolKit.StandardMenus;
using Vuro.ToolKit.StandardMenus.ParentalGate.UIView;

namespace Game;

/// <summary>Builds a gate with a ring in place of the seam. To be used, the template is named in the manifest of the menus.</summary>
public static class RingGateBuilder
{
    public const string Template = "MeshUI/ParentalGate/ring";

    /// <summary>In pixels of the window: the ring's middle line, and its thickness.</summary>
    private const float Radius = 150, Thickness = 23;

    private const int TextureSize = 512;

    public static void RegisterTemplates() => Resources.RegisterTemplate(Template, Build);

    private static SceneObject Build()
    {
        var gate = GateBuilder.AddGate<ParentalGateSwipeUIView>("Gate with a ring", "zuna/GATE_SWIPE", out _, out var answer, out var title, lower: 60);
        gate.TitleText = title;
        var place = WindowLayout.Add("Ring", answer, 828, 368, 0, 0);
        var texture = MakeRing();
        AddRing("Track").Color = new Color(0xDC / 255f, 0xE6 / 255f, 0xEA / 255f);
        var swipe = place.Object.AddComponent<ParentalGateShapeSwipeEngineUI>();
        gate.SwipeController = swipe;
        swipe.RadialFilledImage = AddRing("Done");
        swipe.RadialFilledImage.Color = GameColors.Sun;
        WindowLayout.AddPicture("Goal", place.Transform, "page-star", 0, -Radius, 0.6f);
        swipe.Knob = PanelKit.AddThing<ButtonWidget>("Knob", place.Transform, "gate-knob", 0, -Radius, 96, 96);
        swipe.Knob.widgetSettings.isTouchEffect = false;
        swipe.ProgressText = PanelKit.AddText("", place.Transform, 36, 0, 0, 200).GetComponent<Label>();
        return gate.Object;

        Picture AddRing(string name)
        {
            var ring = WindowLayout.Add(name, place.Transform, 0, 0, 2 * Radius + Thickness, 2 * Radius + Thickness).Object.AddComponent<Picture>();
            (ring.Texture, ring.TakesPointers) = (texture, false);
            return ring;
        }
    }

    private static Texture2D MakeRing()
    {
        const float pixel = (2 * Radius + Thickness) / TextureSize, middle = (TextureSize - 1) / 2f;
        var texture = new Texture2D(TextureSize, TextureSize);
        for (var y = 0; y < TextureSize; y++)
            for (var x = 0; x < TextureSize; x++)
            {
                var distance = MathF.Abs(new Vector2(x - middle, y - middle).Length() * pixel - Radius);
                var cover = Math.Clamp((Thickness / 2 - distance) / pixel, 0, 1);
                texture.SetPixel(x, y, new Color(cover, cover, cover, cover));
            }
        texture.Apply();
        return texture;
    }
}
