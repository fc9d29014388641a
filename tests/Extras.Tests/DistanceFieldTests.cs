using Vuro.ToolKit.Core.Engine.Extensions;
using Vuro.ToolKit.Core.Engine.Utilities.Rendering;
using Vuro.ToolKit.Painting.Utilities;

namespace Vuro.ToolKit.Painting.Tests;

public class DistanceFieldTests : DrawingTest
{
    private readonly DistanceFieldRenderer fields = new();

    private static Texture2D Picture(int width, int height, Func<int, int, bool> isInside)
    {
        var texture = new Texture2D(width, height);
        texture.SetPixels32([.. Enumerable.Range(0, width * height).Select(i => isInside(i % width, i / width) ? new Color32(200, 0, 0) : default)]);
        texture.Apply();
        return texture;
    }

    private static float[] Distances(RenderTexture field) => [.. Read(field).GetPixels32().Select((seed, i) =>
        Vector2.Distance(new(seed.R + 256 * seed.G, seed.B + 256 * seed.A), new(i % field.Width, i / field.Width)))];

    [Theory]
    [InlineData(64, 64)]
    [InlineData(75, 30)]
    [InlineData(127, 33)]
    public void Every_pixel_finds_its_nearest_seed(int width, int height)
    {
        var random = new Random(3);
        var seeds = Enumerable.Range(0, 40).Select(_ => (X: random.Next(width), Y: random.Next(height))).ToHashSet();
        using var field = new Held(fields.DistanceField(Picture(width, height, (x, y) => seeds.Contains((x, y))), invert: false, alpha: 0.5f));
        var tooFar = Distances(field.Texture).Select((distance, i) =>
            distance - seeds.Min(s => Vector2.Distance(new(s.X, s.Y), new(i % width, i / width)))).ToList();
        // Jumping misses a nearest seed now and then and takes one almost as near.
        Assert.InRange(tooFar.Count(d => d > 0.001f), 0, width * height / 100);
        Assert.InRange(tooFar.Max(), 0, 1);
    }

    [Fact]
    public void One_seed_reaches_the_farthest_corner()
    {
        foreach (var size in new[] { 1, 2, 3, 48, 49, 63, 64, 65, 300 })
        {
            using var field = new Held(fields.DistanceField(Picture(size, 2, (x, y) => x + y == 0), invert: false, alpha: 0.5f));
            Assert.Equal(size - 1, Distances(field.Texture)[size - 1]);
        }
    }

    [Fact]
    public void The_field_grows_step_by_step_and_gives_its_textures_back()
    {
        var steps = new List<RenderTexture>();
        foreach (var step in fields.ProgressiveDistanceField(Picture(64, 16, (x, _) => x == 0), invert: false, alpha: 0.5f, value: 0.5f))
        {
            Assert.False(step.IsPooled);
            steps.Add(step);
        }
        Assert.Equal(8, steps.Count);
        Assert.Equal([steps[^1]], steps.Distinct().Where(s => !s.IsPooled));
        steps[^1].Dispose();
    }

    [Fact]
    public void A_signed_field_tells_the_depth_on_both_sides_of_the_edge()
    {
        var picture = Picture(16, 1, (x, _) => x >= 8);
        var signed = fields.SignedDistanceField(picture, invert: false, new Vector4(0.5f, 0, 1, 0), offset: 0.5f, range: 10,
            RenderTextureFormat.R8, MakeTexture.Filtered);
        var depths = Read(signed).GetPixels32().Select(p => (p.R / 255f - 0.5f) * 10).ToArray();
        for (var x = 3; x < 13; x++) Assert.Equal(x - 7.5f, depths[x], 0.05f);
    }

    public static TheoryData<string, Func<int, int, bool>, int[], float> Shapes => new()
    {
        { "bar", (x, y) => x is >= 3 and < 36 && y is >= 4 and < 11, [2], 4 },
        { "disc", (x, y) => new Vector2(x - 20, y - 20).Length() < 12, [1], 12 },
        { "tee", (x, y) => x is >= 4 and < 44 && y is >= 28 and < 36 || x is >= 20 and < 27 && y is >= 4 and < 36, [2, 3, 4], 4 },
    };

    [Theory]
    [MemberData(nameof(Shapes))]
    public void A_shape_has_its_middle_lines(string name, Func<int, int, bool> isInside, int[] points, float radius)
    {
        using var field = new Held(fields.DistanceField(Picture(48, 40, isInside), invert: true, alpha: 0.5f));
        using var skeletons = new DistanceFieldSkeletonizer();
        var skeleton = skeletons.Skeleton(field.Texture);
        Assert.True(points.SequenceEqual(skeleton.Sections.Select(s => s.Count).Order()), $"{name}: {string.Join(' ', skeleton.Sections.SelectMany(s => s))}");
        Assert.Equal(radius, skeleton.Radius, 0.8f);
    }

    [Fact]
    public void A_ring_has_a_closed_line()
    {
        using var field = new Held(fields.DistanceField(Picture(40, 40, (x, y) => new Vector2(x - 19, y - 19).Length() is > 9 and < 17), invert: true, alpha: 0.5f));
        using var skeletons = new DistanceFieldSkeletonizer();
        var line = Assert.Single(skeletons.Skeleton(field.Texture).Sections);
        Assert.Equal(line[0], line[^1]);
        Assert.All(line, p => Assert.Equal(13, Vector2.Distance(p, new(19, 19)), 1f));
    }

    public override void Dispose()
    {
        fields.Dispose();
        base.Dispose();
    }

    private sealed record Held(RenderTexture Texture) : IDisposable
    {
        public void Dispose() => Texture.Dispose();
    }
}
