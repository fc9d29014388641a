using Vuro.ToolKit.Core.Engine.Utilities.Spline;

namespace Vuro.ToolKit.Extras.Tests;

public class SplineTests
{
    [Fact]
    public void Weights_run_from_the_second_point_to_the_third()
    {
        foreach (var type in Enum.GetValues<SplineType>())
        {
            var spline = new SplineInterpolator(type) { Tension = 0.3f, Bias = -0.4f };
            Assert.Equal(Vector4.UnitY, spline[0]);
            Assert.Equal(Vector4.UnitZ, spline[1]);
            Assert.Equal(1, Vector4.Dot(spline[0.3f], Vector4.One), 1e-5f);
        }
        var (hermite, catmull) = (new SplineInterpolator(SplineType.Hermite), new SplineInterpolator(SplineType.Catmull));
        Assert.True(Vector4.Distance(hermite[0.3f], catmull[0.3f]) < 1e-6f);
        hermite.Tension = 1;
        Assert.Equal((0, 0), (hermite[0.3f].X, hermite[0.3f].W));
    }
}
