using Vuro.ToolKit.Core.Engine.Utilities.Spline;

namespace Vuro.ToolKit.Core.Tests;

public class SplineTests
{
    private static readonly Bezier2D Line = new(new(0, 0), new(1, 0), new(2, 0), new(3, 0));
    private static readonly Bezier2D Arch = new(new(0, 0), new(0, 100), new(100, 100), new(100, 0));

    private static List<(Vector2 Point, float Factor, float Length)> Corners(Bezier2D curve, float tolerance = 0, bool subdivide = false)
    {
        var corners = new List<(Vector2, float, float)>();
        curve.Linearize((point, factor, length) => corners.Add((point, factor, length)), tolerance, subdivide);
        return corners;
    }

    [Fact]
    public void A_line_needs_only_its_ends_unless_it_is_subdivided()
    {
        Assert.Equal([(new(0, 0), 0, 0), (new(3, 0), 1, 3)], Corners(Line));
        Assert.Equal(Enumerable.Range(0, 9).Select(i => (new Vector2(i * 0.375f, 0), i / 8f, i * 0.375f)), Corners(Line, 0.5f, subdivide: true));
    }

    [Fact]
    public void A_polyline_stays_on_the_curve_and_knows_its_length()
    {
        var corners = Corners(Arch, 0.01f);
        Assert.InRange(corners.Count, 16, 200);
        Assert.All(corners, c => Assert.True(Vector2.Distance(c.Point, Arch.Evaluate(c.Factor)) < 0.001f));
        Assert.Equal(200, corners[^1].Length, 0.1f);
        Assert.Equal(200, Arch.ArcLength(20), 0.5f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(4000)]
    public void A_curve_too_small_for_its_place_still_ends(float at)
    {
        var ulp = at == 0 ? 0 : MathF.BitIncrement(at) - at;
        var (x, y) = (new Vector2(ulp, 0), new Vector2(ulp, ulp));
        var place = new Vector2(at, at);
        var corners = Corners(new Bezier2D(place, place + x, place + x, place + y), 1e-9f);
        Assert.InRange(corners.Count, 2, 10);
    }

    [Fact]
    public void Halves_meet_and_may_take_the_place_of_the_whole()
    {
        var rest = Arch;
        rest.Split(0.25f, out var first, out rest);
        Assert.Equal(Arch.Evaluate(0.25f), first.Point3);
        Assert.Equal(first.Point3, rest.Point0);
        Assert.Equal(Arch.Evaluate(0.625f), rest.Evaluate(0.5f));
        Arch.Split(1, out var whole, out var end);
        Assert.Equal((Arch, Arch.Point3, Arch.Point3), (whole, end.Point0, end.Point2));
    }
}
