namespace Vuro.ToolKit.Extras.Tests;

public class ColouringTests : EngineTest
{
    [Fact]
    public void What_has_no_colour_to_take_says_so()
    {
        new SceneObject("ball").AddComponent<ColorizeMaterialFromPaintableObject>();
        Assert.Equal("Reference to source paintable is not set", Assert.Single(Logged).Text);
    }
}
