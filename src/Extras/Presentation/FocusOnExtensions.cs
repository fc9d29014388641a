using Vuro.Drawing.CameraManagement;

namespace Vuro.ToolKit.Core.Engine.Extensions;

/// <summary>Shows what a camera was told to frame.</summary>
public static class FocusOnExtensions
{
    private const string LinesName = "Focus lines";

    /// <summary>A share of the height of the view.</summary>
    private const float Thickness = 0.004f;

    /// <summary>Draws the edges of the framed box and a diagonal, in red, until the next call, their removal or the end of the scene.</summary>
    public static void DrawDebugLines(this FocusOn framing)
    {
        if (framing.Camera is not { } camera) return;
        var lines = (Scenes.Find(LinesName) ?? new SceneObject(LinesName)).EnsureComponent<LineRenderer>();
        var box = framing.FocusBounds;
        var depth = camera.Transform.Position.Z + camera.Near + 1;
        lines.Transform.Position = new Vector3(0, 0, depth);
        lines.Points = [new(box.Min.X, box.Min.Y, 0), new(box.Min.X, box.Max.Y, 0), new(box.Max.X, box.Max.Y, 0), new(box.Max.X, box.Min.Y, 0), new(box.Min.X, box.Min.Y, 0), new(box.Max.X, box.Max.Y, 0)];
        (lines.Width, lines.Color) = (camera.OrthographicSize * Thickness, new Color(1, 0, 0));
        lines.SharedMaterial ??= new Material(Shader.Find("Sprites/Default"));
    }

    /// <returns>False where there were none.</returns>
    public static bool RemoveDebugLines()
    {
        if (Scenes.Find(LinesName) is not { } lines) return false;
        EngineObject.Destroy(lines);
        return true;
    }
}
