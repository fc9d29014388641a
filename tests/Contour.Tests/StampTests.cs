using Vuro.ToolKit.Utilities.ImageProcessing;
using static Vuro.ToolKit.LegacyDrawing.CanvasPainter_CPU;

namespace Vuro.ToolKit.LegacyDrawing.Tests;

public sealed class StampTests
{
    private static readonly Color32 Red = new(255, 0, 0), Blue = new(0, 0, 255), Clear = new(255, 255, 255, 0);

    /// <summary>A stroke with a brush of one colour looks the same with every pixel of every stamp painted, but for how dense its soft edge gets.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(12.5f)]
    [InlineData(31)]
    public void Left_out_pixels_would_not_have_changed(float size)
    {
        var brush = PixmapPainter.CircleBrush(size, feather: 0, Red);
        var (quick, plain) = (new Pixmap<Color32>(90, 70, Clear), new Pixmap<Color32>(90, 70, Clear));
        var painter = new PixmapPainter();
        painter.SetBrush(brush);
        var random = new Random(5);
        var (x, y) = (20, 20);
        var painted = 0;
        for (var step = 0; step < 400; step++)
        {
            // Now and then a jump, as between two strokes, and often over the edge.
            (x, y) = step % 50 == 49 ? (random.Next(-20, 80), random.Next(-20, 60)) : (x + random.Next(-1, 2), y + random.Next(-1, 2));
            painter.Move(x, y, endStroke: false);
            painter.Paint<PaintOp_AlphaBlend>(quick, x, y);
            PixmapPainter.Blend(brush, plain, x, y, PaintOp_AlphaBlend.Apply);
            painted += painter.Skipmap!.Take(brush.Count).Count(static way => way == 0);
        }
        for (var i = 0; i < quick.Count; i++)
            Assert.True(quick.Pixels[i] == plain.Pixels[i] || plain.Pixels[i].A == 0, $"{i}: {quick.Pixels[i]}, not {plain.Pixels[i]}");
        if (size > 10) Assert.True(painted < 400 * brush.Count / 5, "Nearly all of a stroke lies where the last stamp was.");
    }

    [Fact]
    public void Any_pixels_can_be_stamped_and_what_hangs_over_is_left_out()
    {
        var brush = new Pixmap<char>([.. "abcd"], 2, 2);
        var target = new Pixmap<string>(3, 3, ".");
        foreach (var place in new[] { -1, 0, 2 }) PixmapPainter.Blend(brush, target, place, place, static (stamp, before) => before + stamp);
        Assert.Equal([".da", ".b", ".", ".c", ".d", ".", ".", ".", ".a"], target.Pixels);

        var seen = new List<(int, int)>();
        PixmapPainter.Paint(brush, target, 1, 1, (j, i) => seen.Add((j, i)), skipmap: [1, 0, SkipmapCache.End, 0]);
        Assert.Equal([(1, 5)], seen);

        var painter = new PixmapPainter();
        var canvas = new Pixmap<Color32>(1, 1, Blue);
        painter.Blend(canvas, 0, 0, static (_, _) => throw new InvalidOperationException("There is no brush yet."));
        painter.SetBrush(new Pixmap<Color32>(1, 1, Red));
        painter.Blend(canvas, 0, 0, static (stamp, before) => new Color32(stamp.R, stamp.G, before.B));
        Assert.Equal(new Color32(255, 0, 255), canvas.Pixels[0]);
    }

    [Fact]
    public void Clear_paper_stays_white_below_a_soft_edge()
    {
        var canvas = new Pixmap<Color32>(20, 20, Clear);
        var painter = new PixmapPainter();
        painter.SetBrush(PixmapPainter.CircleBrush(9, 1, Red));
        painter.Move(3, 3, endStroke: false);
        painter.Paint<PaintOp_AlphaBlend>(canvas, 3, 3);
        Assert.All(canvas.Pixels, static pixel => Assert.True(pixel == Clear || pixel is { A: > 0, R: 255, G: 0 }));
    }

    [Fact]
    public void A_white_picture_leaves_no_dark_edges_at_any_size()
    {
        var picture = new Texture2D(8, 8);
        picture.SetPixels32([.. Enumerable.Range(0, 64).Select(static i => (i / 8 + i) % 2 == 0 ? (Color32)Color.White : default)]);
        var brush = new CanvasPainterBrush(picture, 21, new Color32(200, 100, 50));
        Assert.All(brush.CachedPixmap!.Pixels.Where(static p => p.A > 30), static p => Assert.InRange(p.R, 190, 200));
    }

    [Fact]
    public void Each_way_to_paint_has_its_own_sum()
    {
        Assert.Equal(new Color32(128, 0, 127), PaintOp_AlphaBlend.Apply(Red.SetA(128), Blue));
        Assert.Equal(default, PaintOp_AlphaBlend.Apply(Red.SetA(0), Blue.SetA(0)));
        Assert.Equal(200, PaintOp_AlphaMax.Apply(Red.SetA(64), Blue.SetA(200)).A);
        Assert.Equal(new Color32(255, 255, 255), PaintOp_Add.Apply(new Color32(200, 200, 200, 200), new Color32(200, 200, 200, 200)));
        Assert.Equal(Blue.SetA(0), PaintOp_Erase.Apply(Red, Blue));
    }

    [Fact]
    public void Tables_lead_from_one_pixel_to_the_next_that_needs_paint()
    {
        var tables = new SkipmapCache(new Pixmap<Color32>(3, 2, Red), 1, 1);
        Assert.All(tables[0, 0]!, static way => Assert.Equal(0u, way));
        Assert.Equal([2u, 1u, 0u, 2u, 1u, 0u], tables[1, 0]!);
        Assert.Same(tables[0, 0], tables[2, 0]);
    }
}
