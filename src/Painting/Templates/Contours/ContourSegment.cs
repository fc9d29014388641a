using Vuro.ToolKit.Core.Engine.Utilities.Spline;

namespace Vuro.ToolKit.Painting;

/// <summary>A cubic curve between two points of a contour. Its handles are offsets from the points they belong to.</summary>
public sealed class ContourSegment
{
    private const float Nothing = 1e-10f;

    private Vector2 startHandle, endHandle;

    /// <summary>Takes the handles as they are, however far they reach.</summary>
    public ContourSegment(ContourPoint startPoint, ContourPoint endPoint, Vector2 startHandle, Vector2 endHandle)
    {
        ArgumentNullException.ThrowIfNull(startPoint);
        ArgumentNullException.ThrowIfNull(endPoint);
        (StartPoint, EndPoint) = (startPoint, endPoint);
        (this.startHandle, this.endHandle) = (startHandle, endHandle);
    }

    public ContourPoint StartPoint { get; private set; }
    public ContourPoint EndPoint { get; private set; }

    /// <summary>Kept so that its far end stays within half a rectangle around the contour.</summary>
    public Vector2 StartHandle
    {
        get => startHandle;
        set => startHandle = ContourPaths.Clamp(value, ContourPaths.HandleRange, StartPoint);
    }

    /// <inheritdoc cref="StartHandle"/>
    public Vector2 EndHandle
    {
        get => endHandle;
        set => endHandle = ContourPaths.Clamp(value, ContourPaths.HandleRange, EndPoint);
    }

    /// <summary>The pattern of the whole subpath, the same on all its segments.</summary>
    public ContourDashInfo DashInfo { get; set; }

    public Bezier2D Bezier => new(StartPoint.Position, StartPoint.Position + startHandle,
        EndPoint.Position + endHandle, EndPoint.Position);

    /// <summary>No curve at all but the keyframe of a lone point.</summary>
    public bool IsDegenerate(ContourPoint? point = null) => StartPoint == EndPoint
        && startHandle.LengthSquared() < Nothing && endHandle.LengthSquared() < Nothing
        && (point == null || point == StartPoint);

    /// <param name="side">0 is the start, 1 the end.</param>
    public ContourPoint GetPoint(int side) => side < 1 ? StartPoint : EndPoint;

    /// <inheritdoc cref="GetPoint"/>
    public Vector2 GetHandle(int side) => side < 1 ? startHandle : endHandle;

    /// <inheritdoc cref="GetPoint"/>
    public void SetPoint(int side, ContourPoint point)
    {
        if (side <= 0) StartPoint = point;
        else EndPoint = point;
    }

    /// <inheritdoc cref="GetPoint"/>
    public void SetHandle(int side, Vector2 handle)
    {
        if (side <= 0) StartHandle = handle;
        else EndHandle = handle;
    }

    /// <summary>0 when the point is the start, 1 when it is the end, else -1.</summary>
    public int ConnectedSide(ContourPoint? point) => point == StartPoint ? 0 : point == EndPoint ? 1 : -1;

    /// <summary>Runs the curve the other way round.</summary>
    public void Flip()
    {
        (StartPoint, EndPoint) = (EndPoint, StartPoint);
        (startHandle, endHandle) = (endHandle, startHandle);
    }
}
