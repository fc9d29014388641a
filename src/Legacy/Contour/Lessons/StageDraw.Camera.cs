using Vuro.ToolKit.Core.Engine.Utilities.Spline;

namespace Vuro.ToolKit.LegacyDrawing;

/// <content>The camera goes along to the step that is painted, and back to where it was for the last one.</content>
public sealed partial class StageDraw
{
    private static readonly SplineInterpolator splin = new(SplineType.Hermite);

    private Vector3 cachedCameraPos, startingPos, targetPos;
    private float cachedCameraSize, startingSize, targetSize;
    private double timeSinceIndexChange;

    private void StayInPlace()
    {
        if (Camera.Main is not { } camera) return;
        cachedCameraPos = startingPos = targetPos = camera.Transform.Position;
        cachedCameraSize = startingSize = targetSize = camera.OrthographicSize;
        timeSinceIndexChange = Time.Now;
    }

    /// <returns>Whether the camera has arrived.</returns>
    private bool FlyCamera(ContourAnalyzisSettings settings)
    {
        if (Camera.Main is not { } camera) return true;
        if (cachedIndex != DrawSequenceIndex)
        {
            cachedIndex = DrawSequenceIndex;
            timeSinceIndexChange = Time.Now;
            (startingPos, startingSize) = (camera.Transform.Position, camera.OrthographicSize);
            (targetPos, targetSize) = cachedIndex == SequenceCount - 1 ? (cachedCameraPos, cachedCameraSize) : PlaceFor(CurrentEntry!, camera);
        }
        targetPos.Z = camera.Transform.Position.Z;
        var t = settings.CameraRelaxationTime > 0 ? Numbers.Clamp01((float)(Time.Now - timeSinceIndexChange) / settings.CameraRelaxationTime) : 1;
        // Leaves at half its speed, and arrives at full speed.
        var w = splin[t];
        camera.Transform.Position = startingPos * (w.X + w.Y) + targetPos * w.Z + (2 * targetPos - startingPos) * w.W;
        camera.OrthographicSize = startingSize * (w.X + w.Y) + targetSize * w.Z + (2 * targetSize - startingSize) * w.W;
        return t >= 1;
    }

    /// <summary>Shows the parts as large as when the step began, and at the same place of the screen.</summary>
    private static (Vector3 Position, float Size) PlaceFor(DrawEntry step, Camera camera)
    {
        var (size, before) = (step.CameraSize, camera.OrthographicSize);
        camera.OrthographicSize = size;
        var screen = new Vector2(Screen.Width, Screen.Height);
        var way = step.ScreenRect.Center - step.CamOffset * screen - screen / 2;
        var place = way.Length() > Numbers.Smallest ? camera.ScreenToWorld(new Vector3(way + screen / 2, 0)) : step.CameraPos;
        camera.OrthographicSize = before;
        return (place, size);
    }
}
