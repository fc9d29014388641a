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
        leftLimitPoint.Transform.SetParent(Transform, true);
        rightLimitPoint.Transform.SetParent(Transform, true);
    }

    public void CheckLimits()
    {
        var count = content.Transform.Children.Count;
        if (count < 2) return;
        // In a slow frame several leave at once.
        for (var i = 0; i < count && CheckLeftLimit(content.Transform.Children); i++) { }
        for (var i = 0; i < count && CheckRightLimit(content.Transform.Children); i++) { }
    }

    private bool CheckLeftLimit(IReadOnlyList<Transform> children) =>
        children[0].Position.X < leftLimitPoint.Transform.Position.X && Move(children[0], children[^1], itemOffset, children.Count - 1);

    private bool CheckRightLimit(IReadOnlyList<Transform> children) =>
        children[^1].Position.X > rightLimitPoint.Transform.Position.X && Move(children[^1], children[0], -itemOffset, 0);

    private bool Move(Transform child, Transform neighbour, float offset, int place)
    {
        child.SiblingIndex = place;
        child.LocalPosition = neighbour.LocalPosition + new Vector3(offset, 0, 0);
        content.Width += 2 * itemOffset;
        return true;
    }
}
