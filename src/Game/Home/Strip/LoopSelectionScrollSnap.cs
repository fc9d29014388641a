namespace Game;

/// <summary>Glides the strip until a chosen item is in the middle, and holds it there for a moment.</summary>
public sealed class LoopSelectionScrollSnap(RectTransform content, ScrollArea scrollRect)
{
    /// <summary>Seconds of a glide.</summary>
    public const float UsualTime = 0.25f;

    /// <summary>Seconds from the start of the glide until the strip is free again.</summary>
    private const float HoldTime = 1;

    private Vector2 snapPos, curPos;
    private float snapTimer, snapTime = UsualTime, curSnapTime;

    public bool IsSnapping { get; private set; }

    /// <summary>What it glides to, or holds in the middle.</summary>
    public RectTransform? Target { get; private set; }

    public void SetSnapTime(float seconds) => snapTime = seconds;

    public void SnapToTransform(RectTransform target)
    {
        if (target == Target) return;
        scrollRect.StopMovement();
        var area = scrollRect.Transform;
        var way = area.InverseTransformPoint(content.Transform.Position) - area.InverseTransformPoint(target.Transform.Position);
        curPos = content.AnchoredPosition;
        snapPos = new Vector2(way.X, curPos.Y);
        (snapTimer, curSnapTime) = (0, snapTime);
        (IsSnapping, Target) = (true, target);
    }

    /// <summary>To be called once a frame.</summary>
    public void DoSnap()
    {
        if (!IsSnapping) return;
        var share = Numbers.Clamp01(snapTimer / curSnapTime);
        content.AnchoredPosition = Vector2.Lerp(curPos, snapPos, share);
        snapTimer += Time.Delta;
        // A long glide is not cut off.
        if (snapTimer >= HoldTime && share == 1) Stop();
    }

    public void Stop() => (IsSnapping, Target) = (false, null);
}
