namespace Vuro.ToolKit.Painting.Tests;

public class FillingsProcessorTests
{
    /// <summary>The edge of a square of 20 pixels whose lower left is (10, 10), with the square to the right all the way.</summary>
    private readonly CanvasRefPoint[] edge = [.. Enumerable.Range(0, 80).Select(i => i switch
    {
        < 20 => new CanvasRefPoint(0, 10, 10 + i),
        < 40 => new CanvasRefPoint(0, i - 10, 30),
        < 60 => new CanvasRefPoint(0, 30, 70 - i),
        _ => new CanvasRefPoint(0, 90 - i, 10),
    })];

    [Fact]
    public void Without_paint_an_area_keeps_its_edge()
    {
        var outline = Process(static _ => null);
        Assert.Equal((80, new Vector2(10.5f)), (outline.Length, outline[0]));
    }

    [Fact]
    public void The_outline_follows_paint_that_spills_over()
    {
        var outline = Process(static point => new Short2D(point.Origin.X + (point.Origin.X == 30 ? 6 : 0), point.Origin.Y));
        // One pixel under the rim of the paint.
        Assert.Equal(35.5f, outline.Max(point => point.X), 0.01f);
        Assert.Equal(11.5f, outline.Min(point => point.X), 0.01f);
    }

    [Fact]
    public void A_notch_in_the_paint_is_closed()
    {
        var outline = Process(static point => point.Origin is { Y: 10, X: >= 18 and <= 22 } ? new Short2D(20, 20) : point.Origin);
        Assert.True(outline.Length is > 70 and < 80);
        Assert.DoesNotContain(outline, point => point is { X: > 15 and < 25, Y: > 13 and < 28 });
    }

    [Fact]
    public void A_corner_is_rounded_a_little()
    {
        CanvasRefPoint[] corners = [new(0, 0, 0), new(0, 0, 20), new(0, 20, 20), new(0, 20, 0)];
        foreach (ref var corner in corners.AsSpan()) (corner.Target, corner.Distance) = (corner.Origin, 0);
        var processor = new FillingsProcessor();
        processor.Initialize([new IndexRange(0, 3)], corners, contourRadius: 2);
        // Each of the five passes halves the way to the middle; of what is left, the paint covers a quarter of the way there.
        Assert.Equal(10.5f - 10f / 32 * (1 - MathF.Sqrt(0.5f) / 4), processor.Process(0)[0].X, 0.001f);
    }

    [Fact]
    public void Where_nobody_painted_the_edge_stays()
    {
        // The middle half is painted.
        Assert.Equal(Process(static _ => null), Process(static point => new Short2D(Math.Clamp(point.Origin.X, (short)15, (short)25), Math.Clamp(point.Origin.Y, (short)15, (short)25))));
        var outline = Process(static point => point.Origin.X == 30 ? new Short2D(36, point.Origin.Y) : null);
        Assert.Equal((10.5f, 35.5f), (outline.Min(point => point.X), MathF.Round(outline.Max(point => point.X), 3)));
    }

    [Theory]
    [InlineData(2)]
    [InlineData(4)]
    public void A_narrow_area_does_not_vanish_under_its_paint(int width)
    {
        CanvasRefPoint[] strip = [.. Enumerable.Range(0, 40).Select(y => new CanvasRefPoint(0, 0, y)), .. Enumerable.Range(0, 40).Select(y => new CanvasRefPoint(0, width - 1, 39 - y))];
        foreach (ref var point in strip.AsSpan()) (point.Target, point.Distance) = (point.Origin, 0);
        var processor = new FillingsProcessor();
        processor.Initialize([new IndexRange(0, 79)], strip, contourRadius: 2);
        var outline = processor.Process(0);
        Assert.InRange(outline[60].X - outline[20].X, 0.49f * (width - 1), width - 1);
    }

    private Vector2[] Process(Func<CanvasRefPoint, Short2D?> paintAt)
    {
        foreach (ref var point in edge.AsSpan())
        {
            var target = paintAt(point);
            point.Target = target ?? default;
            var way = target is { } t ? (t.X - point.Origin.X) * (t.X - point.Origin.X) + (t.Y - point.Origin.Y) * (t.Y - point.Origin.Y) : 0;
            var isInside = target is { X: > 10 and < 30, Y: > 10 and < 30 };
            point.Distance = target == null ? FillingsProcessor.NoPaint : isInside ? -way : way;
        }
        var processor = new FillingsProcessor();
        processor.Initialize([new IndexRange(0, 79)], edge, contourRadius: 2);
        return processor.Process(0).ToArray();
    }
}
