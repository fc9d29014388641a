namespace Game.Tests;

public class FadingTests : DrawingTest
{
    [Fact]
    public void The_picture_turns_white_and_comes_back()
    {
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        camera.Background = Color.Black;
        byte Shade()
        {
            Frames(1, 0.1f);
            return Read().GetPixels32()[0].R;
        }

        Assert.Equal(0.5f, Fading.BeginFade(1, 0.5f));
        Assert.InRange(Shade(), 40, 60);
        Frames(10, 0.1f);
        Assert.Equal(255, Shade());
        Assert.True(Fading.IsFading);

        Fading.BeginFade(-1, 0.5f);
        Assert.InRange(Shade(), 195, 215);
        Frames(5, 0.1f);
        Assert.Equal(0, Shade());
        Assert.False(Fading.IsFading);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.5f)]
    public void A_picture_is_covered_also_while_game_time_stands_still(float seconds)
    {
        Fading.BeginFade(1, seconds);
        Frames(2, 0);
        Frames(10, 0.1f);
        Assert.True(Fading.IsFading);
        Assert.Equal(Color.White, Read().GetPixel(0, 0));
        Fading.BeginFade(-1, 0);
        Frames(1, 0);
        Assert.False(Fading.IsFading);
    }
}
