using Vuro.ToolKit.Core.Engine.Utilities.Maths;

namespace Vuro.ToolKit.Core.Tests;

public class GeometryTests
{
    [Theory]
    [InlineData(2, 1, 4, 4, 2, 1, 2, 2)]
    [InlineData(5, 5, 1, 1, 5, 5, -1, -2)]
    [InlineData(4, 0, 2, 2, 4, 0, 0, 2)]
    public void An_intersection_keeps_its_sign(int x, int y, int width, int height, int atX, int atY, int sharedWidth, int sharedHeight)
    {
        var rect = new IntRect(0, 0, 4, 3);
        var shared = rect.Intersection(new IntRect(x, y, width, height));
        Assert.Equal((atX, atY, sharedWidth, sharedHeight), (shared.X, shared.Y, shared.Width, shared.Height));
        Assert.Equal(new IntRect(0, 0, 4, 3), rect);
        rect.Intersect(new IntRect(x, y, width, height));
        Assert.Equal(shared, rect);
    }

    [Fact]
    public void Points_round_wrap_and_hash_as_stored_data_expects()
    {
        Assert.Equal(new Int2D(2, -2), Int2D.Round(new Vector2(2.5f, -2.5f)));
        Assert.Equal(new Int2D(0, 2), Int2D.Round(0.49f, 1.5f));
        Assert.Equal((35, -33), (new Int2D(1, 2).GetHashCode(), new Int2D(-1, 0).GetHashCode()));
        Assert.Equal(new Short2D(-1, -32768), new Short2D(65535, 32768));
        Assert.Equal((4464, -4464), (new Short2D(70000, -70000).X, new Short2D(70000, -70000).Y));
        Assert.False(new Short2D(1, 2).Equals((object)new Int2D(1, 2)));
    }

    [Fact]
    public void A_missing_number_never_wins()
    {
        Assert.Equal(3, MathUtils.NanMin(float.NaN, 3));
        Assert.Equal(3, MathUtils.NanMax(3, float.NaN));
        Assert.True(float.IsNaN(MathUtils.NanMin(float.NaN, float.NaN)));
        Assert.Equal(1, MathUtils.NanClamp(float.NaN, 0, 1, preferMax: true));
        Assert.Equal(0, MathUtils.NanClamp(float.NaN, 0, 1));
        // Between inverted bounds the preferred one holds.
        Assert.Equal((2, 5), (MathUtils.NanClamp(3, 5, 2, preferMax: true), MathUtils.NanClamp(3, 5, 2)));
    }
}
