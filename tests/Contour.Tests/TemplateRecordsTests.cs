using Vuro.ToolKit.Painting;

namespace Vuro.ToolKit.LegacyDrawing.Tests;

public class TemplateRecordsTests : DrawingTest
{
    /// <summary>Credits cells for painted places as the engine does.</summary>
    private static int CountPainted(ContourMetadata metadata, Texture2D distances, Func<int, int, bool> isPainted)
    {
        var (map, credited) = (metadata.RefMap!, new HashSet<int>());
        for (var y = 0; y < distances.Height; y++)
            for (var x = 0; x < distances.Width; x++)
                if (isPainted(x, y) && distances.GetPixel(x, y).G > 0.5f)
                    credited.Add(map[x * map.Width / distances.Width, y * map.Height / distances.Height]);
        return credited.Count;
    }

    [Theory]
    [InlineData("fish/fish-shell/pearl")]
    [InlineData("fish/fish-shell/shell-top")]
    [InlineData("hamster/hamster/head")]
    public void A_drawing_of_the_game_can_be_measured_by_the_older_engine(string part)
    {
        var template = Resources.Load<PaintableTemplate>($"Art/{part}")!;
        var record = TemplateRecords.Make(template, new Material((Shader?)null));
        var distances = (Texture2D)record.DstMat!.MainTexture!;
        var metadata = record.Metadata!;

        Assert.Equal(template.SavePath, record.SrcPath);
        Assert.Equal(metadata.TotalCount, CountPainted(metadata, distances, (_, _) => true));
        Assert.InRange(CountPainted(metadata, distances, (x, _) => x < distances.Width / 2), 0.3 * metadata.TotalCount, 0.7 * metadata.TotalCount);
        Assert.Equal(0, CountPainted(metadata, distances, (x, _) => x < 2));
        Assert.NotEmpty(metadata.PaintPaths!);
        Assert.All(metadata.PaintPaths!.SelectMany(path => path.Points), point => Assert.True(Rect.Unit.Contains(point)));
        // Half of an edge is as wide as a few texels.
        Assert.InRange(record.MaskDFSize.X / distances.Width, 4, 16);
    }
}
