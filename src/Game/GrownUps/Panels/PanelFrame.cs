namespace Game;

/// <summary>
/// What a window has to show of a panel. It is as large as drawn for a window of the same height, in an upright one as if that
/// were turned on its side, unless it would be cut off. What can lie side by side or one below the other lies as the window shows
/// it larger.
/// </summary>
public static class PanelFrame
{
    /// <summary>For what hangs over a panel's edges, and some air.</summary>
    private static readonly Vector2 Margin = new(40, 28);

    /// <summary>The height of the window for which all panels were drawn.</summary>
    private const float Least = 720;

    /// <param name="panel">Its size, in pixels of <see cref="WindowLayout"/>.</param>
    /// <returns>For <see cref="Vuro.ToolKit.StandardMenus.DialogFittingOptions"/>, in units of the menu.</returns>
    public static Rect Of(Vector2 panel) => new(default, Vector2.Max(panel + 2 * Margin, new Vector2(Least)) * WindowLayout.Pixel);

    /// <summary>How large a window of this shape shows a panel, in no unit: it serves to compare.</summary>
    public static float ScaleOf(Vector2 panel, float aspect)
    {
        var frame = Of(panel);
        return MathF.Min(aspect / frame.Width, 1 / frame.Height);
    }
}
