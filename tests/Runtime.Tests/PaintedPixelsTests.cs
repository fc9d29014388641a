namespace Vuro.ToolKit.Painting.Tests;

public class PaintedPixelsTests
{
    [Theory]
    [InlineData(1024, 768, 32767, 32)]
    [InlineData(400, 400, 160000, 400)]
    [InlineData(400, 300, 400, 1)]
    [InlineData(400, 300, 0, 1)]
    public void Strips_share_the_picture(int width, int height, int pixelsPerFrame, int rows) =>
        Assert.Equal(rows, CanvasReadbuffer.TileHeight(width, height, pixelsPerFrame));

    [Fact]
    public void Paint_is_found_where_it_lies()
    {
        var pixels = new PaintedPixels();
        pixels.Reset(new Int2D(6, 4), new Int2D(3, 2));
        var picture = new Color32[24];
        picture[1 + 3 * 6] = new Color32(0, 0, 0, 128);
        picture[5] = new Color32(127, 127, 127, 127);
        pixels.Measure(picture, 0, 2, 127, 127);
        pixels.Measure(picture, 2, 4, 127, 127);
        Assert.Equal([3], Painted());
        Assert.Equal(new Color(0, 0, 0, 1), pixels.AverageColor);

        // One row of the two that share a map pixel is wiped clean, the other is painted.
        picture[1 + 3 * 6] = default;
        picture[4 + 2 * 6] = new Color32(255, 0, 0);
        pixels.Measure(picture, 3, 4, 127, 127);
        Assert.Equal([5], Painted());
        Assert.Equal(new Color(1, 0, 0, 1), pixels.AverageColor);

        IEnumerable<int> Painted() => Enumerable.Range(0, 6).Where(i => pixels.IsPainted(i % 3, i / 3));
    }

    [Fact]
    public void Small_pixels_keep_the_upper_half_of_each_channel() =>
        Assert.Equal([0xE1, 0xAC], PaintedPixels.ToSmallPixels([new Color32(0xAB, 0xCD, 0xEF, 0x12)]));
}
