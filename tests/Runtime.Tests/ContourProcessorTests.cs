using Vuro.ToolKit.Utilities.ImageProcessing;

namespace Vuro.ToolKit.Painting.Tests;

/// <summary>A straight line of points along the bottom of a map, with a radius of 5 pixels.</summary>
public class ContourProcessorTests
{
    private const int Width = 60, Height = 40;

    private readonly CanvasRefPoint[] points = [.. Enumerable.Range(0, Width).Select(x => new CanvasRefPoint(0, x, 0))];
    private readonly CanvasContourPointInfo[] infos = new CanvasContourPointInfo[Width];

    [Fact]
    public void A_line_painted_all_along_is_complete()
    {
        var processor = Process([.. Enumerable.Range(0, Width).Select(x => new Short2D(x, 0))]);
        Assert.Equal((1f, 1f, 1f), (processor.AverageCompleteness, processor.AverageAccuracy, processor.AverageScore));
    }

    [Fact]
    public void Nothing_painted_is_nothing_complete()
    {
        var processor = Process([]);
        Assert.Equal((0f, 0f), (processor.AverageCompleteness, processor.AverageScore));
    }

    [Theory]
    [InlineData(5, 1)]
    [InlineData(8, 0.7f)]
    [InlineData(10, 0.5f)]
    [InlineData(30, 0.5f)]
    public void Paint_at_another_stretch_of_the_line_counts_less(int distance, float completeness)
    {
        Process([new Short2D(10, 0)]);
        Assert.Equal(completeness, infos[10 + distance].Completeness, 0.001f);
        Assert.Equal(1, infos[10].Completeness);
    }

    [Fact]
    public void Paint_four_radii_away_is_half_as_accurate()
    {
        Process([.. Enumerable.Range(0, Width).Select(x => new Short2D(x, 20))]);
        Assert.All(infos, info => Assert.Equal(0.5f, info.Accuracy, 0.01f));
        Assert.All(infos, info => Assert.Equal(1, info.Completeness));
    }

    [Fact]
    public void Gaps_take_the_nearest_paint_on_either_side()
    {
        Process([new Short2D(20, 0), new Short2D(30, 0)]);
        Assert.Equal([20, 20, 30, 30], new[] { 21, 24, 26, 45 }.Select(i => (int)points[i].Target.X));
        // Round the end of a closed line the way from the last point to the first is one step.
        Assert.Equal(30, points[59].Target.X);
    }

    [Fact]
    public void A_template_without_lines_is_complete()
    {
        var processor = new ContourProcessor();
        processor.Initialize([], [], [], new(1, 1), new(1, 1), 0);
        processor.Process();
        Assert.Equal(1, processor.AverageCompleteness);
    }

    private ContourProcessor Process(Short2D[] painted)
    {
        var (lines, paint) = (MakeMap(), MakeMap());
        for (var x = 0; x < Width; x++) lines[x, 0] = default;
        foreach (var pixel in painted) paint[pixel.X, pixel.Y] = default;
        lines.DistanceTransform();
        paint.DistanceTransform();
        foreach (ref var point in points.AsSpan()) point.Distance = ContourProcessor.NoPaint;
        foreach (var pixel in painted)
            (points[pixel.X].Target, points[pixel.X].Distance) = (pixel, pixel.Y * pixel.Y);
        var processor = new ContourProcessor();
        processor.Initialize([new IndexRange(0, Width - 1)], points, infos, paint, lines, 5);
        processor.Process();
        return processor;

        static Pixmap<Short2D> MakeMap() => new(Width, Height, PixmapDistanceFields.FarOffset(Width, Height));
    }
}
