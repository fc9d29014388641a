namespace Game.Tests;

public class HouseAdvertsTests : DrawingTest
{
    private static readonly Color32 Paper = new Color(0.75f, 0.8f, 0.85f);

    public HouseAdvertsTests()
    {
        Host.ReportedReachability = true;
        ToolKitInstaller.Start(hasAdverts: true);
        new SceneObject("Camera").AddComponent<Camera>().Background = Color.White;
    }

    private static AdvertisementHelper Adverts => ServiceContainer.Project!.Resolve<AdvertisementHelper>();

    private static Color32 ColorAt(float x, float y)
    {
        var picture = Read();
        return picture.GetPixels32()[(int)(y * picture.Height) * picture.Width + (int)(x * picture.Width)];
    }

    private static void Press(float x, float y)
    {
        Input.Feed(InputEvent.MouseButton(0, true, new Vector2(x * Screen.Width, y * Screen.Height)));
        Frames(2);
    }

    [Fact]
    public void A_page_covers_the_game_until_its_cross_is_pressed()
    {
        FramesUntil(() => ServiceContainer.Project!.Resolve<IAdProxy>().InterstitialLoaded, 0.1f);
        var isHome = false;
        Adverts.TryShowInterstitialAd(InterstitialSource.Finish, () => isHome = true);
        Frames(100, 0.1f);
        Assert.Equal(Paper, ColorAt(0.5f, 0.5f));
        Assert.NotEqual(Paper, ColorAt(0.944f, 0.9f));

        Press(0.1f, 0.1f);
        Assert.False(Input.IsMouseHeld(0) || isHome);
        GameLoop.SetPaused(true);
        GameLoop.SetPaused(false);
        Assert.True(GameLoop.IsPaused);
        Press(0.944f, 0.9f);
        Assert.True(isHome);
        Assert.False(GameLoop.IsPaused);
        Frames(2);
        Assert.Equal(Color.White, (Color)ColorAt(0.5f, 0.5f));
    }

    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.Return)]
    public void A_key_closes_a_page_and_does_nothing_else(Key key)
    {
        FramesUntil(() => ServiceContainer.Project!.Resolve<IAdProxy>().InterstitialLoaded, 0.1f);
        var isHome = false;
        Adverts.TryShowInterstitialAd(InterstitialSource.Finish, () => isHome = true);
        Frames(2);
        Input.Feed(InputEvent.Of(Key.Tab, true));
        Frames(2);
        Assert.False(isHome);
        Input.Feed(InputEvent.Of(key, true));
        Frames(1);
        Assert.True(isHome);
        Input.Feed(InputEvent.Of(key, false));
        Frames(1);
        Assert.False(Input.WentUp(key));
    }

    [Fact]
    public void A_banner_lies_below_the_game()
    {
        Adverts.ShowBanner();
        FramesUntil(() => ColorAt(0.5f, 0.02f) == Paper, 0.1f);
        Assert.Equal(15, Adverts.BannerHeight);
        Assert.Equal(Color.White, (Color)ColorAt(0.5f, 0.5f));
        Adverts.HideBanner();
        Frames(2);
        Assert.Equal(Color.White, (Color)ColorAt(0.5f, 0.02f));
    }

    [Fact]
    public void The_watching_animal_keeps_to_the_left_edge_above_a_banner()
    {
        var camera = GameCameras.Add("Edge", 1, CameraClear.Depth, 1);
        camera.Object.AddComponent<WatchingCamera>();
        BannerCameras.KeepAbove(camera);
        Frames(2);
        var corner = WindowLayout.ToWorld(0, 720, 0);
        Assert.Equal(0, camera.WorldToScreen(corner).X, 1f);
        Adverts.ShowBanner();
        Frames(2);
        Assert.Equal(0, camera.WorldToScreen(corner).X, 1f);
        Assert.InRange(camera.WorldToScreen(corner).Y, Adverts.BannerHeight, Screen.Height / 4);
    }
}
