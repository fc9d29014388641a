namespace Vuro.ToolKit.LegacyDrawing;

public sealed partial class SpriteGUIController
{
    private const string CameraName = "GUI Camera", ContainerName = "RootContainer";

    [Stored] private Camera? guiCamera;
    [Stored] private Transform? rootContainer;

    /// <summary>Makes what the scene does not hold.</summary>
    private void Setup()
    {
        Instance = this;
        if (!guiCamera.IsAlive())
        {
            guiCamera = Object.GetComponentInChildren<Camera>(includeInactive: true) ?? new SceneObject(CameraName).AddComponent<Camera>();
            guiCamera.Transform.ResetToParent(Transform);
            guiCamera.Object.Layer = Object.Layer;
            guiCamera.Clear = CameraClear.Nothing;
            guiCamera.Background = Color.Clear;
            guiCamera.Depth = 1;
            guiCamera.IsOrthographic = true;
            (guiCamera.Near, guiCamera.Far) = (1, 1000);
            guiCamera.CullingMask = 1 << Object.Layer;
        }
        if (!rootContainer.IsAlive())
        {
            rootContainer = Object.FindChild(ContainerName)?.Transform ?? new SceneObject(ContainerName).Transform;
            rootContainer.ResetToParent(Transform);
            rootContainer.Object.Layer = Object.Layer;
        }
        if (!RootWidget.IsAlive()) RootWidget = rootContainer.EnsureComponent<SpriteGUIWidget>();
    }

    /// <summary>Brings camera and root widget in line with the screen.</summary>
    private void UpdateScreen()
    {
        var (camera, container, root) = (guiCamera!, rootContainer!, RootWidget!);
        var scale = new Vector3(Transform.LocalScale.Y, Transform.LocalScale.Y, 1);
        var halfHeight = scale.Y * Screen.Height / 2;
        var depth = camera.Far - 3 * camera.Near;
        // The camera always shows the whole height, and as much of the width as its part of the screen has room for.
        var width = Screen.Width * camera.Viewport.Width / camera.Viewport.Height;
        var box = new Bounds(new Vector3(0, 0, depth / 2), new Vector3(width, Screen.Height, depth));
        var place = container.LocalPosition with { Z = 2 * camera.Near };
        is_dirty |= Transform.LocalScale != scale || camera.OrthographicSize != halfHeight || root.NonmeshBounds != box || container.LocalPosition != place;
        (Transform.LocalScale, camera.OrthographicSize, root.NonmeshBounds, container.LocalPosition) = (scale, halfHeight, box, place);
    }
}
