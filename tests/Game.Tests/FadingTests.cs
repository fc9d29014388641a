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
}
