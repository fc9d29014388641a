using Vuro.ToolKit.CrossPromotion.Runtime;

namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>A box in the world, as a camera sees it that looks along z: a rectangle and a range of depths.</summary>
public abstract class PromoBounds
{
    private Camera? renderCamera;
    private DrawPromoBounds? drawer;

    public Rect rect { get; protected set; }
    public float zMin { get; protected set; }
    public float zMax { get; protected set; }

    /// <summary>There is nothing left that the box belongs to.</summary>
    protected virtual bool _stopProcessing => false;

    /// <returns>Whether the box was measured anew; at rest it keeps what it has.</returns>
    public abstract bool Refresh(bool forceRefresh = false);

    /// <param name="camera">Shows developers the outlines; none is the main one.</param>
    public void SetRenderCamera(Camera? camera)
    {
        if (renderCamera == camera) return;
        (renderCamera, drawer) = (camera, null);
    }

    /// <summary>Shows the edges in this frame.</summary>
    public void DrawBoundingBox(Color color)
    {
        if (_stopProcessing) return;
        if (!drawer.IsAlive())
        {
            if ((renderCamera.IsAlive() ? renderCamera : Camera.Main) is not { } camera) return;
            drawer = CrossUtils.SafeAddComponent<DrawPromoBounds>(camera.Object);
        }
        drawer?.SetParameters(Edges(), color);
    }

    protected static bool AreOverlapping(Rect a, Rect b, out float area)
    {
        var (width, height) = (MathF.Min(a.XMax, b.XMax) - MathF.Max(a.X, b.X), MathF.Min(a.YMax, b.YMax) - MathF.Max(a.Y, b.Y));
        var isOver = width > 0 && height > 0;
        area = isOver ? width * height : 0;
        return isOver;
    }

    private (Vector3 From, Vector3 To)[] Edges()
    {
        Vector2[] corners = [rect.Min, new(rect.XMax, rect.Y), rect.Max, new(rect.X, rect.YMax)];
        return
        [
            .. corners.Select((c, i) => (new Vector3(c, zMin), new Vector3(corners[(i + 1) % 4], zMin))),
            .. corners.Select((c, i) => (new Vector3(c, zMax), new Vector3(corners[(i + 1) % 4], zMax))),
            .. corners.Select(c => (new Vector3(c, zMin), new Vector3(c, zMax))),
        ];
    }
}
