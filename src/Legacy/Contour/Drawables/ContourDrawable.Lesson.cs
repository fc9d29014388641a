namespace Vuro.ToolKit.LegacyDrawing;

/// <content>What the lesson keeps with a part.</content>
public sealed partial class ContourDrawable
{
    private bool CameraSizeInitialized;

    /// <summary>Half the height that the camera showed when painting began, in pixels of the painting.</summary>
    public float CameraSize { get; set; }

    /// <summary>From the part to the camera, as it was then.</summary>
    public Vector3 CameraDiff { get; set; }

    /// <summary>The part looked around before it was painted, and is to do so again.</summary>
    public bool LookerStateSave { get; set; }

    private void RememberCamera()
    {
        if (CameraSizeInitialized || !IsDrawingInitialized || Camera.Main is not { } camera) return;
        CameraSize = camera.OrthographicSize / PixelSize;
        CameraDiff = camera.Transform.Position - Transform.Position;
        CameraSizeInitialized = true;
    }
}
