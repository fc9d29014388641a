/*
 * Moves items of a horizontal strip from one end to the other as they pass a limit. Initialize
 * must run first, since it sets the step between items; each CheckLimits call then moves at most
 * one item per end.
 */
namespace Game;

/// <summary>Makes the strip endless: what leaves it at one end comes in at the other.</summary>
public sealed class LoopSelectionScrollChecker : Behaviour
{
    public RectTransform leftLimitPoint = null!, rightLimitPoint = null!, content = null!;

    private float itemOffset;

    /// <param name="itemOffset">From one item to the next.</param>
    public void Initialize(float itemOffset)
    {
        this.itemOffset = itemOffset;
        // Keeps the world position but makes the limit a child of this object, so it no longer
        // depends on its former parent.
        leftLimitPoint.Transform.SetParent(Transform, true);
        rightLimitPoint.Transform.SetParent(Transform, true);
    }

    public void CheckLimits()
    {
        var children = content.Transform.Children;
        // A lone item would be its own neighbour and be pushed along by a step.
        if (children.Count < 2) return;
        CheckLeftLimit(children[0], children[^1]);
        CheckRightLimit(children[^1], children[0]);
    }

    private void CheckLeftLimit(Transform child, Transform lastChild)
    {
        if (child.Position.X < leftLimitPoint.Transform.Position.X) Move(child, lastChild, itemOffset, content.Transform.Children.Count - 1);
    }

    private void CheckRightLimit(Transform child, Transform firstChild)
    {
        if (child.Position.X > rightLimitPoint.Transform.Position.X) Move(child, firstChild, -itemOffset, 0);
    }

    /// <summary>
    /// With a step of 200 and the last item at 600, an item leaving on the left goes to 800 and
    /// becomes the last child. Sibling order must match the order in space, because the ends are
    /// found by index. Each move widens the content by two steps.
    /// </summary>
    private void Move(Transform child, Transform neighbour, float offset, int place)
    {
        child.SiblingIndex = place;
        child.LocalPosition = neighbour.LocalPosition + new Vector3(offset, 0, 0);
        content.Width += 2 * itemOffset;
    }
}
