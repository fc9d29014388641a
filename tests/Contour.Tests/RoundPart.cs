using Vuro.ToolKit.Core.Engine.Utilities.Meshes;
using Vuro.ToolKit.Utilities.ImageProcessing;

namespace Vuro.ToolKit.LegacyDrawing.Tests;

/// <summary>A disc to be painted: as large as its square, with lines around it, and one of the settings' own to go with it.</summary>
internal static class RoundPart
{
    private const int Side = 64, MapSide = 16, Softness = 8;

    public static ContourAnalyzisSettings AddSettings()
    {
        var holder = new SceneObject("Settings");
        var settings = holder.AddComponent<ContourAnalyzisSettings>();
        settings.FillingAndDrawingMaterial = new Material(Shader.Find("Contour/FillingAndDrawing"));
        settings.DrawingZoneMaterial = new Material(Shader.Find("Contour/DrawingZone"));
        settings.DrawingZoneMaterial.SetVector("_ColorB", new Vector4(0.5f, 0.5f, 0.5f, 1));
        settings.SpatialResolutionMin = 1;
        return settings;
    }

    public static ContourDrawable Add(float size, string name = "Disc")
    {
        var part = new SceneObject(name);
        part.AddComponent<MeshFilter>().SharedMesh = MeshSpriteHelper.SpriteMesh(new Rect(-size / 2, -size / 2, size, size));
        var material = new Material(Shader.Find("Contour/DrawingZone")) { MainTexture = MakeDistances() };
        material.EnableKeyword("VECTOR_ON");
        part.AddComponent<MeshRenderer>().SharedMaterial = material;
        var drawable = part.AddComponent<ContourDrawable>();
        drawable.deriv_info = new ContourDerivativeInfo
        {
            DstMat = material,
            GenerateDistanceFields = true,
            MaskDFSize = new Vector2(255f * Side / (4 * Softness)),
            SrcPath = "tests/" + name,
            MetadataFile = new TextAsset(MakeMetadata().ToBytes()),
        };
        return drawable;
    }

    /// <summary>Filling and paint as far as the disc, a line along its edge.</summary>
    private static Texture2D MakeDistances()
    {
        var picture = new Pixmap<Color32>(Side, Side);
        for (var y = 0; y < Side; y++)
            for (var x = 0; x < Side; x++)
            {
                var inside = Side * 0.45f - Vector2.Distance(new Vector2(x, y), new Vector2((Side - 1) / 2f));
                picture[x, y] = new Color32(Value(inside), Value(inside), Value(2 - Math.Abs(inside)), 0);
            }
        return picture.ToTexture(mipmap: false);

        static byte Value(float distance) => (byte)(127.5f + 127.5f * Math.Clamp(distance / Softness, -1, 1));
    }

    /// <summary>Each cell counts for itself.</summary>
    private static ContourMetadata MakeMetadata()
    {
        var map = new ContourRefMap(new(MapSide, MapSide));
        for (var i = 0; i < map.Count; i++) map.Pixels[i] = i;
        int[] inside = [.. Enumerable.Range(0, map.Count).Where(static i =>
            Vector2.Distance(new Vector2(i % MapSide, i / MapSide), new Vector2((MapSide - 1) / 2f)) < MapSide * 0.45f)];
        return new ContourMetadata
        {
            TotalCount = inside.Length, TotalWeight = inside.Length, AverageRadius = 0.1f, RefMap = map,
            Points = [.. inside.Select(static i => new ContourPoint(i % MapSide, i / MapSide, 1))],
            PaintPaths = [new PaintPath([new Vector2(0.2f, 0.5f), new Vector2(0.8f, 0.5f)], looped: false)],
        };
    }
}
