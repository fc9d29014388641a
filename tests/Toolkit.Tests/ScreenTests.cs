using Vuro.ToolKit.Core.Engine.Utilities.Screens;
using static Vuro.ToolKit.Legacy.AnchorWidget;

namespace Vuro.ToolKit.Legacy.Tests;

public class ScreenTests : EngineTest
{
    public ScreenTests()
    {
        ToolKitInstaller.Start();
        new SceneObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>().OrthographicSize = 360;
    }

    private static AnchorWidget Add(AnchorType anchor, SceneObject? beside = null)
    {
        var target = new SceneObject(anchor.ToString());
        target.AddComponent<MeshFilter>().SharedMesh = new Mesh { Vertices = [new(-50, -50, 0), new(50, 50, 0), new(50, -50, 0)], Triangles = [0, 1, 2] };
        target.AddComponent<MeshRenderer>();
        var widget = target.AddComponent<AnchorWidget>();
        (widget.anchor, widget.relativeWidget) = (anchor, beside);
        return widget;
    }

    [Theory]
    [InlineData(AnchorType.TopLeft, -590, 310)]
    [InlineData(AnchorType.BottomRight, 590, -310)]
    [InlineData(AnchorType.RightMidle, 590, 0)]
    [InlineData(AnchorType.Center, 0, 0)]
    [InlineData(AnchorType.None, 7, 8)]
    public void An_anchored_object_lies_inside_the_edge(AnchorType anchor, float x, float y)
    {
        var widget = Add(anchor);
        widget.Transform.Position = new Vector3(7, 8, 9);
        Frames(3);
        Assert.Equal(new Vector3(x, y, 9), widget.Transform.Position);
    }

    [Fact]
    public void Objects_beside_others_wait_for_them_and_nobody_is_moved_twice()
    {
        var first = Add(AnchorType.TopLeft);
        first.waitFrameToResize = 5;
        first.applyScaleCoef = true;
        first.scaleCoef[QuentaAppAspectRatio.Aspect16by9] = new Vector3(2);
        first.offset[QuentaAppAspectRatio.Aspect16by9] = new Vector3(0, -10, 0);
        var second = Add(AnchorType.RelativeBottom, first.Object);
        Frames(3);
        Assert.Equal(new Vector3(-590, 300, 0), first.Transform.Position);
        Assert.Equal(new Vector3(-590, 150, 0), second.Transform.Position);
        Frames(5);
        Assert.Equal((new Vector3(-590, 300, 0), new Vector3(2)), (first.Transform.Position, first.Transform.LocalScale));
    }

    [Fact]
    public void A_widget_that_falls_asleep_before_its_turn_lies_in_its_place_when_it_comes_back()
    {
        var widget = Add(AnchorType.TopLeft);
        Frames(1);
        widget.Object.SetActive(false);
        Frames(3);
        widget.Object.SetActive(true);
        Assert.Equal(new Vector3(-590, 310, 0), widget.Transform.Position);
    }

    [Fact]
    public void Time_goes_on_after_the_first_picture_also_when_its_scene_ends_early()
    {
        var isFinished = false;
        WaitForSplashScreen.IsSplashFinished = () => isFinished;
        var (on, off) = (new SceneObject("on"), new SceneObject("off"));
        off.SetActive(false);
        var holder = Hold();
        Frames(3);
        Assert.Equal((0f, false), (Time.Scale, on.IsActive));
        isFinished = true;
        Frames(1);
        Assert.Equal((1f, true, false), (Time.Scale, on.IsActive, off.IsActive));

        isFinished = false;
        holder = Hold();
        holder.SetActive(false);
        isFinished = true;
        Frames(1);
        Assert.Equal((1f, true), (Time.Scale, on.IsActive));

        isFinished = false;
        holder = Hold();
        EngineObject.Destroy(holder);
        Frames(1);
        Assert.Equal(1, Time.Scale);

        SceneObject Hold()
        {
            var held = new SceneObject("Splash");
            held.SetActive(false);
            held.AddComponent<WaitForSplashScreen>().objects = [on, off];
            held.SetActive(true);
            return held;
        }
    }
}
