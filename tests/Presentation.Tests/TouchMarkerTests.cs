using Vuro.ToolKit.AssemblyBuilder.MarketingSettings;
using Vuro.ToolKit.AssemblyBuilder.MarketingSettings.Inject;
using Vuro.ToolKit.AssemblyBuilder.MarketingSettings.Normal.TouchEffect.Scripts;

namespace Vuro.ToolKit.Presentation.Tests;

public class TouchMarkerTests : EngineTest
{
    private const int MarkerLayer = 1;
    private readonly Camera main;

    public TouchMarkerTests()
    {
        Layers.Define(MarkerLayer, "TransparentFX");
        main = MakeMainCamera();
        Resources.RegisterTemplate("TouchEffect", MakeTemplate);
    }

    private static Camera MakeMainCamera() => new SceneObject("camera") { Tag = Camera.MainTag }.AddComponent<Camera>();

    private static SceneObject MakeTemplate()
    {
        var root = new SceneObject("overlay");
        var child = new SceneObject("camera", root.Transform);
        child.AddComponent<Camera>().OrthographicSize = Screen.Height / 2f;
        var effect = child.AddComponent<TouchEffect>();
        effect.effectTouch = MakeMarker("touch", root);
        effect.effectPen = MakeMarker("pen", root);
        var border = new SceneObject("border", root.Transform).AddComponent<BoxCollider2D>();
        border.Transform.LocalPosition = new Vector3(200, 0, 0);
        border.Size = new Vector2(100, 100);
        effect.borders = [border];
        return root;
    }

    private static SceneObject MakeMarker(string name, SceneObject root)
    {
        var marker = new SceneObject(name, root.Transform);
        marker.SetActive(false);
        marker.AddComponent<MeshRenderer>().SharedMaterial = new Material((Shader?)null);
        marker.AddComponent<MaterialAlphaChanger>();
        return marker;
    }

    private static TouchEffect? Install(TouchMarkerMode mode)
    {
        var container = new ServiceContainer();
        container.DiMarketingSettings().BindDefaultMarketingSettings().BindTouchInstaller();
        container.Start();
        new MarketingTouchInstaller(container.Resolve<IMarketingTouchProvider>(), new Fixed(mode)).InstallTouchEffect();
        Frames(1);
        return Scenes.All<TouchEffect>().FirstOrDefault();
    }

    private sealed record Fixed(TouchMarkerMode Mode) : ITouchMarkerSettings;

    private static void Press(bool isDown, float x = 0)
    {
        Input.Feed(InputEvent.MouseButton(0, isDown, new Vector2(Screen.Width / 2f + x, Screen.Height / 2f)));
        Frames(1, 0.1f);
    }

    [Fact]
    public void Off_installs_nothing()
    {
        Assert.Null(Install(TouchMarkerMode.Off));
        Assert.Equal(TouchMarkerMode.Off, TouchMarkerSettings.Load().Mode);
    }

    [Fact]
    public void A_marker_follows_the_pointer_and_fades_when_it_lifts()
    {
        var effect = Install(TouchMarkerMode.Touch)!;
        Press(true, 30);
        var marker = effect.TouchSceneObject!;
        Assert.Equal(("touch", new Vector3(30, 0, 5)), (marker.Name, marker.Transform.Position));
        Press(false, 30);
        Frames(2, 0.1f);
        Assert.InRange(marker.GetComponent<MaterialAlphaChanger>()!.alpha, 0.5f, 0.9f);
        Press(true);
        Assert.False(marker.IsAlive);
        Press(false);
        Frames(7, 0.1f);
        Assert.False(effect.TouchSceneObjectToDestroy!.IsAlive);
        Assert.Empty(Logged);
    }

    [Fact]
    public void The_pencil_stays_out_of_the_borders()
    {
        var effect = Install(TouchMarkerMode.TouchAndPencil)!;
        TouchEffect.SetPencil("Red");
        Press(true);
        Assert.Equal("pen", effect.TouchSceneObject!.Name);
        Input.Feed(InputEvent.MouseMove(new Vector2(Screen.Width / 2f + 200, Screen.Height / 2f)));
        Frames(2);
        Assert.Null(effect.TouchSceneObject);
    }

    [Fact]
    public void The_overlay_survives_scene_loads_and_hides_its_markers_from_each_new_main_camera()
    {
        var effect = Install(TouchMarkerMode.Touch)!;
        Assert.Equal(0, main.CullingMask & 1 << MarkerLayer);
        Camera? next = null;
        Scenes.Define(1, "next", () => next = MakeMainCamera());
        Scenes.Load(1);
        Frames(2);
        Assert.True(effect.IsAlive);
        Assert.Equal(0, next!.CullingMask & 1 << MarkerLayer);
        Install(TouchMarkerMode.Touch);
        Assert.Same(effect, Assert.Single(Scenes.All<TouchEffect>()));
    }
}
