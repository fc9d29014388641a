namespace Game;

/// <summary>A key that grows with its text.</summary>
public sealed class PanelKey : Component
{
    private const float Margin = 90 * WindowLayout.Pixel;

    /// <summary>With a short text.</summary>
    public float width;

    /// <summary>All that has the key's width.</summary>
    public List<RectTransform> pictures = [];

    public BoxCollider2D area = null!;

    public void MakeRoomFor(float textWidth)
    {
        var needed = MathF.Max(width, textWidth + Margin);
        foreach (var picture in pictures) picture.Width = needed;
        area.Size = area.Size with { X = needed };
    }
}
