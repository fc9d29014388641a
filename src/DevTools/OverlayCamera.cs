using System.Numerics;

namespace Vuro.ToolKit.DebugConsole;

/// <summary>Shows a tool over the whole picture, with a pixel of the screen as its unit. Touches go past it to the game.</summary>
public static class OverlayCamera
{
    /// <summary>For all that is shown. Nothing there has a collider, and so the camera finds nothing to touch.</summary>
    public const int Layer = 31;

    /// <summary>Puts the object so far behind all scenes, and behind other tools, that only its own camera sees what it shows.</summary>
    /// <param name="depth">The tool with the greatest one lies in front.</param>
    public static Camera AddTo(SceneObject target, float depth)
    {
        target.Transform.Position = new Vector3(0, 0, -100 * depth);
        var camera = target.AddComponent<Camera>();
        (camera.Depth, camera.Clear, camera.Near, camera.Far) = (depth, CameraClear.Depth, 0, 10);
        (camera.CullingMask, camera.OrthographicSize) = (1 << Layer, Screen.Height / 2f);
        return camera;
    }
}
