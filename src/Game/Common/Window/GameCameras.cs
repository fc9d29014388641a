using Vuro.Drawing.CameraManagement;
using Vuro.ToolKit.AppConfiguration.CommonConfig;

namespace Game;

/// <summary>The cameras of the game scene.</summary>
public static class GameCameras
{
    private const float Distance = 1000;

    /// <summary>Half of the least height and width that the cameras show at rest; a window of another shape shows more.</summary>
    private const float HalfHeight = 682, HalfWidth = HalfHeight * 16 / 9;

    /// <summary>Adds the main camera, and the one for the interface.</summary>
    public static (Camera Main, Camera Interface) Add()
    {
        const int seenByOthers = 1 << GameLayers.Interface | 1 << GameLayers.OldPage | 1 << GameLayers.Masks | 1 << GameLayers.Menus;
        var main = Add("Main Camera", 0, CameraClear.Color, ~(seenByOthers | 1 << GameLayers.Unseen));
        main.Object.Tag = Camera.MainTag;
        main.Object.AddComponent<AudioListener>();
        main.Object.AddComponent<FocusOn>().FlyingCurve = Curve.EaseInOut(0, 0, 1, 1);
        var ui = Add("UI Camera", 2, CameraClear.Depth, 1 << GameLayers.Interface);
        ui.Object.Layer = GameLayers.Interface;
        AddMenuCamera(main);
        BannerCameras.MakeRoom(main, ui);
        // Buttons that open views look for it when they wake.
        var container = new SceneObject(AppCommonConfig.UIContainerName, main.Transform);
        container.Transform.LocalPosition = new Vector3(0, 0, 10);
        container.AddComponent<AdaptiveUIContainer>();
        return (main, ui);
    }

    public static Camera Add(string name, float depth, CameraClear clear, int layers, Transform? parent = null)
    {
        var camera = new SceneObject(name, parent).AddComponent<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -Distance);
        (camera.Depth, camera.Clear, camera.Background, camera.CullingMask) = (depth, clear, Color.White, layers);
        (camera.OrthographicSize, camera.Near, camera.Far) = (MathF.Max(HalfHeight, HalfWidth / camera.Aspect), 1, 3 * Distance);
        return camera;
    }

    private static void AddMenuCamera(Camera main)
    {
        var camera = Add("Menu Camera", 3, CameraClear.Depth, 1 << GameLayers.Menus, main.Transform);
        camera.Object.AddComponent<ParentalGateCamera>().mainCamera = main;
    }
}
