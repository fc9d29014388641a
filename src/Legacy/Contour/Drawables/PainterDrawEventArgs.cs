namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>One stamp of a brush, told so that it can be repeated somewhere else.</summary>
public sealed class PainterDrawEventArgs : EventArgs
{
    /// <summary>Where it lies, in the space of the part.</summary>
    public float x, y;

    /// <summary>The brush among those of the preset.</summary>
    public int brushId;

    /// <summary>Nothing where the stamp took paint away.</summary>
    public Color32 brushColor;
}
