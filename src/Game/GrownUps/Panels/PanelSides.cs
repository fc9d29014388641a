using Vuro.ToolKit.StandardMenus;

namespace Game;

/// <summary>The two sides of a gate's panel. In an upright window they lie one below the other.</summary>
public sealed class PanelSides : Component
{
    /// <summary>Between the sides less air is enough than at the edges, and more beside them.</summary>
    private static readonly Vector2 Air = new Vector2(70, -60) * WindowLayout.Pixel;

    public RectTransform paper = null!;

    /// <summary>Each changes sides about the place where it would be in the middle.</summary>
    public MirroredPlace first = null!, second = null!;

    public ButtonWidget close = null!;

    private Vector2 growth;

    /// <summary>Comes before the panel is fitted into the window.</summary>
    /// <returns>The panel's size in pixels of <see cref="WindowLayout"/>.</returns>
    public Vector2 Arrange(float aspect)
    {
        var beside = paper.Size;
        var below = new Vector2(beside.X / 2, 2 * beside.Y) + Air;
        if (PanelFrame.ScaleOf(beside / WindowLayout.Pixel, aspect) >= PanelFrame.ScaleOf(below / WindowLayout.Pixel, aspect)) return beside / WindowLayout.Pixel;
        growth = below - beside;
        paper.Size = paper.GetComponent<BoxCollider2D>()!.Size = below;
        first.MoveBy(new Vector2(first.WayToMiddle, growth.Y / 2));
        second.MoveBy(new Vector2(second.WayToMiddle, -growth.Y / 2));
        MoveToCorner(close);
        return below / WindowLayout.Pixel;
    }

    /// <summary>Lets a cross keep to the panel's corner, also where a white page takes the place of the paper.</summary>
    public void MoveToCorner(ButtonWidget cross) => cross.GetComponent<MirroredPlace>()!.MoveBy(growth / 2);
}
