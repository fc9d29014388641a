using Vuro.ToolKit.Core.Engine.Utilities.Meshes;
using Vuro.ToolKit.Painting;

namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>
/// Makes this engine's record of a part from the template by which the newer one paints it, so that every drawing of the
/// game can be painted with either.
/// </summary>
public static class TemplateRecords
{
    /// <summary>The usual brush, as a share of a part's smaller side.</summary>
    private const float BrushRadius = 0.05f;

    /// <param name="look">Its copy shows the part, by distances in the main texture: red what is filled, green the whole paper, blue the lines.</param>
    public static ContourDerivativeInfo Make(PaintableTemplate template, Material look)
    {
        var (distances, rect) = (Distances(template), template.FinalRect);
        // A distance of 0 to 255 spans this many texels.
        var span = template.SdfRange * Math.Max(distances.Width, distances.Height);
        var mesh = MeshSpriteHelper.SpriteMesh(rect);
        return new ContourDerivativeInfo
        {
            Version = ContourDerivativeInfo.CURRENT_VERSION,
            SrcPath = template.SavePath,
            DstMesh = mesh,
            DstBounds = mesh.Bounds,
            DstRect = rect,
            DstMat = new Material(look) { MainTexture = distances },
            GenerateDistanceFields = true,
            MaskDFSize = new Vector2(distances.Width, distances.Height) * 255 / (2 * span),
            MetadataFile = new TextAsset(Measure(template, distances).ToBytes()),
            initialized = true,
        };
    }

    private static Texture2D Distances(PaintableTemplate template)
    {
        var plain = template.FinalTexture ?? throw new ArgumentException($"The template '{template.SavePath}' has no distances.");
        var texture = new Texture2D(plain.Width, plain.Height) { Wrap = TextureWrap.Clamp };
        var (from, to) = (template.FinalPixels, new Color32[plain.Width * plain.Height]);
        for (var i = 0; i < to.Length; i++) to[i] = new Color32(from[i * 3], from[i * 3 + 1], from[i * 3 + 2], 0);
        texture.SetPixels32(to);
        texture.Apply();
        return texture;
    }

    private static ContourMetadata Measure(PaintableTemplate template, Texture2D distances)
    {
        var outline = new OutlineCells(template.ContourPaths, distances.Width, distances.Height);
        var map = outline.MakeMap();
        var total = CountCredited(map, distances);
        return new ContourMetadata
        {
            TotalCount = total,
            TotalWeight = total,
            AverageRadius = BrushRadius,
            RefMap = map,
            Points = outline.Points,
            PaintPaths = outline.Paths,
        };
    }

    /// <summary>How many cells count as painted once the whole paper is.</summary>
    private static int CountCredited(ContourRefMap map, Texture2D distances)
    {
        var credited = new HashSet<int>();
        var pixels = distances.GetPixels32();
        for (var y = 0; y < distances.Height; y++)
            for (var x = 0; x < distances.Width; x++)
                if (pixels[x + y * distances.Width].G > 127)
                    credited.Add(map[x * map.Width / distances.Width, y * map.Height / distances.Height] & ContourRefMap.BIT_ID_MASK);
        return credited.Count;
    }
}
