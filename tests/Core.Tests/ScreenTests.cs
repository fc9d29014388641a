using Vuro.ToolKit.Core.Engine.Utilities.Screens;
using static Vuro.ToolKit.Core.Engine.Utilities.Screens.QuentaAppAspectRatio;

namespace Vuro.ToolKit.Core.Tests;

public class ScreenTests : EngineTest
{
    [Theory]
    [InlineData(1920, 1080, Aspect16by9, 682)]
    [InlineData(1080, 1920, Aspect16by9, 1152)]
    [InlineData(2340, 1080, Aspect195by90, 900)]
    [InlineData(1900, 1000, Aspect16by9, 682)]
    [InlineData(1080, 2340, AspectOthers, 1248)]
    [InlineData(2048, 1536, Aspect4by3, 768)]
    [InlineData(768, 1024, Aspect4by3, 1024)]
    [InlineData(1280, 1024, Aspect5by4, 819.2f)]
    [InlineData(1200, 1000, Aspect5by4, 853.3f)]
    [InlineData(1190, 1000, AspectOthers, 860.5f)]
    [InlineData(500, 500, Aspect5by4, 1365.3f)]
    public void The_interface_fits_every_shape(int width, int height, QuentaAppAspectRatio kind, float size)
    {
        Screen.SetSize(width, height);
        var camera = new SceneObject("camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        Assert.Equal((kind, kind), (ScreenUtilities.GetAspectRatio(), ScreenUtilities.GetAspectRatio(camera)));
        Assert.Equal(size, ScreenUtilities.CalculateCameraSizeToUIView(), 0.1f);
        Assert.Equal(Math.Clamp((int)kind, 0, 4) % 4, ScreenUtilities.GetAspectRatioToIndex());
    }

    [Theory]
    [InlineData(RunningPlatform.Android, 96, 2000, 1000, 37.8f)]
    [InlineData(RunningPlatform.Android, 0, 1280, 720, 125.98f)]
    [InlineData(RunningPlatform.Android, 0, 800, 480, 94.49f)]
    [InlineData(RunningPlatform.Android, 0, 480, 320, 62.99f)]
    [InlineData(RunningPlatform.Android, 0, 400, 240, 47.24f)]
    [InlineData(RunningPlatform.Ios, 0, 2048, 1536, 103.94f)]
    [InlineData(RunningPlatform.Desktop, 0, 2048, 1536, 37.8f)]
    public void An_unknown_density_is_guessed_from_the_display(RunningPlatform platform, float dpi, int width, int height, float pixelsPerCm)
    {
        Host.Device = new Device { Platform = platform, DotsPerInch = dpi };
        Screen.Resolutions = [(320, 200), (width, height), (width + 1, height)];
        Assert.Equal(pixelsPerCm, PlatformUtils.PixelsPerCm, 0.01f);
    }
}
