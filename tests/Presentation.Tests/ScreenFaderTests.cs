using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.AppConfiguration.Settings;
using Vuro.ToolKit.ApplicationState;
using Vuro.ToolKit.Enums;
using Vuro.ToolKit.Utilities.Gui.Effects;
using Vuro.ToolKit.Utilities.Gui.Inject;

namespace Vuro.ToolKit.Presentation.Tests;

public class ScreenFaderTests : DrawingTest
{
    private readonly AppState state;

    public ScreenFaderTests() : base(16, 9)
    {
        state = new AppState(null!, new AppSettings());
        var camera = new SceneObject("camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        camera.Background = Color.Black;
    }

    private static void Bind()
    {
        var container = new ServiceContainer();
        container.BindInstance(new PrjSettings());
        container.DiGui().BindGui();
        container.Start();
    }

    private bool IsView => (state.uiViewMode & QuentaAppUIViewMode.FadingView) != 0;

    /// <summary>How white the screen is after each of some frames of 0.25 s, and a "v" while the fade counts as a view.</summary>
    private string Watch(int frames)
    {
        var seen = new List<string>();
        for (var i = 0; i < frames; i++)
        {
            Frames(1, 0.25f);
            seen.Add(MathF.Round(Read().GetPixels32()[0].R / 2.55f) + (IsView ? "v" : ""));
        }
        return string.Join(' ', seen);
    }

    [Theory]
    [InlineData(QuentaAppFadingMode.OutContinued, "50v 100 100")]
    [InlineData(QuentaAppFadingMode.Out, "50v 100 0")]
    [InlineData(QuentaAppFadingMode.In, "50v 0 0")]
    [InlineData(QuentaAppFadingMode.InContinued, "50v 0 0")]
    public void Each_mode_covers_or_uncovers(QuentaAppFadingMode mode, string expected)
    {
        Bind();
        ZvScreenFaderController.Run(mode, 0.5f);
        Assert.True(IsView);
        Assert.Equal(expected, Watch(3));
    }

    [Fact]
    public void A_cover_stays_until_the_next_fade_or_the_next_scene()
    {
        Bind();
        ZvScreenFaderController.Run(new FadingParams { duration = 0.25f, color = new Color(1, 1, 1, 0.6f) });
        Assert.Equal("60 60 60", Watch(3));
        MessageBus.Dispatch("zv_uiRunFading", QuentaAppFadingMode.In);
        Assert.Equal("0 0", Watch(2));

        ZvScreenFaderController.Run(QuentaAppFadingMode.OutContinued, 5);
        Watch(1);
        Scenes.Define(1, "next", static () => { });
        Scenes.Load(1);
        Frames(1);
        Assert.False(IsView);
    }

    [Fact]
    public void A_fade_ends_what_the_one_before_left()
    {
        Bind();
        ZvScreenFaderController.Run(QuentaAppFadingMode.Out, 0.5f);
        ZvScreenFaderController.Run(new FadingParams { duration = 0.25f, isAutoSetUIViewMode = false });
        Assert.Equal("100", Watch(1));
        ZvScreenFaderController.Run(QuentaAppFadingMode.OutContinued, 0.5f);
        Assert.Equal("50v 100", Watch(2));

        ZvScreenFaderController.Stop();
        Assert.Equal("100", Watch(1));
        ZvScreenFaderController.Run(QuentaAppFadingMode.In, 0.5f);
        Assert.Equal("50v 0 0", Watch(3));
    }

    [Fact]
    public void Without_a_fader_no_view_stays_open()
    {
        ZvScreenFaderController.Run(QuentaAppFadingMode.Out);
        Assert.False(IsView);
    }
}
