namespace Game.Tests;

public class StickerSpotTests : EngineTest
{
    /// <summary>On a square of 200 units, and beside it.</summary>
    [Theory]
    [InlineData(0, 0, 40, 1, 0)]
    [InlineData(90, 0, 40, 1, 60)]
    [InlineData(105, 0, 40, 1, 60)]
    [InlineData(170, 0, 40, 0, 0)]
    [InlineData(0, 0, 150, 0.55f, 0)]
    [InlineData(0, 0, 400, 0, 0)]
    public void A_sticker_is_whole_or_not_there(float x, float y, float radius, float size, float place)
    {
        var part = new SceneObject("part").AddComponent<FigurePart>();
        part.Outline = [new(-100, -100), new(100, -100), new(100, 100), new(-100, 100)];
        var paper = new SceneObject("paper", part.Transform).AddComponent<PaintableObject>();
        var spot = StickerSpot.Find([paper], new Vector2(x, y), radius);
        Assert.Equal(size, spot?.Size ?? 0);
        if (spot is { } found) Assert.InRange(found.Place.X, place - radius * 0.2f, place + 1);
    }
}
