using Game;
using Vuro.ToolKit.AssemblyBuilder.MarketingSettings.Normal.TouchEffect.Scripts;
using Vuro.ToolKit.Painting.Packing;

namespace Vuro.ToolKit.AssemblyBuilder.MarketingSettings;

/// <summary>The overlay that shows touches in recordings: a disc under the finger, or a pencil of the chosen colour.</summary>
public static class TouchEffectTemplate
{
    private const int MarkerLayer = 1;
    private const float DiscSize = 120, PencilLength = 420, PencilSlope = -52;

    /// <summary>To be called before the overlay is installed.</summary>
    public static void Register()
    {
        Layers.Define(MarkerLayer, "TransparentFX");
        Resources.RegisterTemplate("TouchEffect", Build);
    }

    private static SceneObject Build()
    {
        var root = new SceneObject("TouchEffect");
        var overlay = new SceneObject("Overlay", root.Transform);
        overlay.Transform.LocalPosition = new Vector3(0, 0, -10);
        var camera = overlay.AddComponent<Camera>();
        (camera.Clear, camera.CullingMask, camera.Near, camera.Far, camera.OrthographicSize) = (CameraClear.Depth, 1 << MarkerLayer, 1, 100, 682);
        var effect = overlay.AddComponent<TouchEffect>();

        effect.effectTouch = AddMarker("Touch", MakeDisc(), new Rect(-DiscSize / 2, -DiscSize / 2, DiscSize, DiscSize));
        var art = WindowLayout.Load("pencil");
        var length = new Vector2(PencilLength, PencilLength * art.Sheet.Height / art.Sheet.Width);
        // The tip is at the left end of the drawing.
        effect.effectPen = AddMarker("Pencil", Snapshot(art, Color.White), new Rect(new Vector2(0, -length.Y / 2), length));
        effect.effectPen.Transform.EulerAngles = new Vector3(0, 0, PencilSlope);
        foreach (var color in Resources.Load<DrawingSystemDataHolder>("DrawingSystemData")!.ColorPalettes[ActivityTheme.Zuna].PencilColors)
            effect.pencilTextures[color.Name.ToString()] = Snapshot(art, color.EngineColor);
        return root;

        SceneObject AddMarker(string name, Texture texture, Rect place)
        {
            var marker = new SceneObject(name, overlay.Transform) { Layer = MarkerLayer };
            marker.SetActive(false);
            marker.AddComponent<MeshFilter>().SharedMesh = MeshPacker.MakeQuad(null, place);
            marker.AddComponent<MeshRenderer>().SharedMaterial = new Material(Shader.Find("Unlit/TintedTextureShader")) { MainTexture = texture };
            marker.AddComponent<MaterialAlphaChanger>();
            return marker;
        }
    }

    /// <summary>A soft disc with a brighter rim.</summary>
    private static Texture2D MakeDisc()
    {
        const int size = 128;
        var disc = new Texture2D(size, size);
        for (var y = 0; y < size; y++)
            for (var x = 0; x < size; x++)
            {
                var distance = new Vector2(x + 0.5f - size / 2f, y + 0.5f - size / 2f).Length() / (size / 2f);
                var alpha = Numbers.Clamp01((0.98f - distance) * size / 2) * (distance > 0.85f ? 0.9f : 0.45f);
                disc.SetPixel(x, y, new Color(0.16f * alpha, 0.17f * alpha, 0.28f * alpha, alpha));
            }
        disc.Apply();
        return disc;
    }

    /// <summary>A drawing as a texture.</summary>
    private static RenderTexture Snapshot(VectorPicture art, Color tint) => Scenes.MakeAwake(() =>
    {
        var texture = new RenderTexture(512, (int)(512 * art.Sheet.Height / art.Sheet.Width));
        // Far from all that other cameras see.
        var stage = new SceneObject("Snapshot");
        stage.Transform.Position = new Vector3(0, 0, -300000);
        var camera = stage.AddComponent<Camera>();
        (camera.Enabled, camera.TargetTexture, camera.Background, camera.Near, camera.OrthographicSize) = (false, texture, Color.Clear, 0, art.Sheet.Height / 2);
        var picture = new SceneObject("Picture", stage.Transform).AddComponent<Picture>();
        picture.Transform.LocalPosition = new Vector3(0, 0, 1);
        (picture.Art, picture.Color) = (art, tint);
        picture.SetNativeSize();
        camera.Render();
        EngineObject.Destroy(stage);
        return texture;
    });
}
