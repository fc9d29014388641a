using Vuro.ToolKit.Core.Engine.Utilities.Maths;
using Vuro.ToolKit.Utilities.ImageProcessing;
using Vuro.ToolKit.Utilities.ImageProcessing.Rasterization;

namespace Vuro.ToolKit.Painting.Tests;

public class ImageProcessingTests
{
    [Theory]
    [InlineData(-2, -2, 4)]
    [InlineData(6, 7, 2)]
    [InlineData(8, 0, 0)]
    [InlineData(-9, 20, 0)]
    [InlineData(2, 2, 16)]
    public void Blit_copies_only_what_falls_inside(int x, int y, int copied)
    {
        var target = new Pixmap<int>(8, 8);
        target.Blit(new Pixmap<int>(Enumerable.Range(100, 16).ToArray(), 4, 4), x, y);
        Assert.Equal(copied, target.Pixels.Count(pixel => pixel != 0));
        if (x == -2) Assert.Equal(110, target[0, 0]);
    }

    [Theory]
    [InlineData(TextureFormat.Alpha8, "00", 0, 0, 0, 0)]
    [InlineData(TextureFormat.ARGB4444, "110F", 255, 17, 17, 0)]
    [InlineData(TextureFormat.RGB24, "FF1911", 255, 25, 17, 255)]
    [InlineData(TextureFormat.RGBA32, "FF191100", 255, 25, 17, 0)]
    [InlineData(TextureFormat.ARGB32, "00FF1911", 255, 25, 17, 0)]
    [InlineData(TextureFormat.RGB565, "C2F8", 255, 24, 16, 255)]
    [InlineData(TextureFormat.RGBA4444, "10F1", 255, 17, 17, 0)]
    [InlineData(TextureFormat.BGRA32, "1119FF00", 255, 25, 17, 0)]
    public void Every_texture_format_is_written_and_read(TextureFormat format, string bytes, byte r, byte g, byte b, byte a)
    {
        var written = new Pixmap<Color32>(2, 1, new Color32(255, 25, 17, 0)).ToBytes(format);
        Assert.Equal(bytes + bytes, Convert.ToHexString(written));
        var read = new Pixmap<Color32>(1, 1);
        read.FromBytes(written, format, written.Length / 2);
        Assert.Equal(new Color32(r, g, b, a), read[0, 0]);
        Assert.Throws<IndexOutOfRangeException>(() => read.FromBytes(written, format, written.Length));
    }

    [Fact]
    public void Textures_and_pictures_turn_into_each_other()
    {
        var picture = new Pixmap<Color32>([new(1, 2, 3), new(4, 5, 6, 7)], 2, 1);
        var texture = picture.ToTexture(mipmap: false);
        Assert.Equal(picture.Pixels, ((Pixmap<Color32>)texture).Pixels);
        Assert.Equal(picture[1, 0], (Color32)((Pixmap<Color>)texture)[1, 0]);
        Assert.Throws<ArgumentException>(() => (Pixmap<int>)texture);
    }

    [Fact]
    public void Every_pixel_finds_the_way_to_its_nearest_seed()
    {
        var random = new Random(5);
        foreach (var (width, height) in new[] { (1, 1), (1, 9), (9, 1), (40, 23) })
        {
            var seeds = Enumerable.Range(0, 3).Select(_ => (X: random.Next(width), Y: random.Next(height))).ToArray();
            var map = new Pixmap<Short2D>(width, height, PixmapDistanceFields.FarOffset(width, height));
            foreach (var (x, y) in seeds) map[x, y] = default;
            map.DistanceTransform();
            for (var y = 0; y < height; y++)
                for (var x = 0; x < width; x++)
                {
                    var way = map[x, y];
                    Assert.Contains((x + way.X, y + way.Y), seeds);
                    var nearest = seeds.Min(seed => MathF.Sqrt((seed.X - x) * (seed.X - x) + (seed.Y - y) * (seed.Y - y)));
                    Assert.InRange(MathF.Sqrt(way.X * way.X + way.Y * way.Y), nearest, nearest + 0.1f);
                }
        }
    }

    [Fact]
    public void A_map_without_seeds_stays_far()
    {
        var map = new Pixmap<Short2D>(5, 3, PixmapDistanceFields.FarOffset(5, 3));
        map.DistanceTransform();
        Assert.All(map.Pixels, way => Assert.True(way.X * way.X + way.Y * way.Y > 5 * 5 + 3 * 3));
    }

    [Fact]
    public void Triangles_that_share_edges_cover_every_pixel_once()
    {
        var random = new Random(1);
        for (var round = 0; round < 300; round++)
        {
            // A fan around a point that often lies on pixel centres, each triangle either way round.
            var center = new Vector2(random.Next(8, 24) / 2f + 0.5f, random.Next(8, 24) / 2f + 0.5f);
            Vector2[] rim = [new(0, 0), new(random.Next(1, 16), 0), new(16, 0), new(16, random.Next(1, 16)), new(16, 16), new(0, 16)];
            var covered = new Pixmap<int>(20, 20);
            var rasterizer = new TriangleRasterizer { Viewport = covered.Rect };
            for (var i = 0; i < rim.Length; i++)
            {
                var (a, b) = (rim[i], rim[(i + 1) % rim.Length]);
                if (random.Next(2) == 0) (a, b) = (b, a);
                rasterizer.Set(a, center, b);
                rasterizer.ScanBarycentric((x, y, weights) =>
                {
                    covered[x, y]++;
                    var point = weights.X * a + weights.Y * center + weights.Z * b;
                    Assert.InRange(Vector2.Distance(point, new Vector2(x + 0.5f, y + 0.5f)), 0, 0.2f);
                }, extrapolate: false);
            }
            for (var y = 0; y < 20; y++)
                for (var x = 0; x < 20; x++) Assert.Equal(x < 16 && y < 16 ? 1 : 0, covered[x, y]);
        }
    }

    [Fact]
    public void Triangles_are_cut_at_the_viewport_and_extrapolated_over_all_of_it()
    {
        var rasterizer = new TriangleRasterizer { Viewport = new IntRect(2, 2, 3, 3) };
        rasterizer.Set(new Vector2(-50, -50), new Vector2(90, -50), new Vector2(-50, 90));
        var (inside, all) = (0, 0);
        rasterizer.ScanBarycentric((_, _, _) => inside++, extrapolate: false);
        rasterizer.Set(new Vector2(40, 40), new Vector2(41, 40), new Vector2(40, 41));
        rasterizer.ScanBarycentric((_, _, _) => inside++, extrapolate: false);
        rasterizer.ScanBarycentric((_, _, weights) => all += weights.X > 1 ? 1 : 0, extrapolate: true);
        Assert.Equal((9, 9), (inside, all));
    }
}
