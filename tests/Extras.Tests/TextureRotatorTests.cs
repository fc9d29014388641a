namespace Vuro.ToolKit.Extras.Tests;

public class TextureRotatorTests : EngineTest
{
    private const float Step = 0.05f;
    private readonly List<string> heard = [];

    [Fact]
    public void Textures_run_through_and_one_stays()
    {
        var picture = new SceneObject("picture").AddComponent<Picture>();
        var rotator = picture.Object.AddComponent<TextureRotator>();
        rotator.textures = [new Texture2D(1, 1), new Texture2D(1, 1), new Texture2D(1, 1)];
        rotator.callback += () => heard.Add("done");
        rotator.StartReaction();
        var shown = new HashSet<Texture?>();
        for (var i = 0; i < 12; i++)
        {
            Frames(1, Step);
            shown.Add(picture.Material!.MainTexture);
        }
        Assert.Equal((3, "done", false), (shown.Count(t => t != null), string.Join(' ', heard), rotator.Enabled));
    }
}
