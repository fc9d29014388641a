namespace Game;

/// <summary>A colour, or a gradient that stands for all of them.</summary>
public sealed class ColorSelectedEventArgs : EventArgs
{
    public ColorData Color { get; init; }

    /// <summary>None when a single colour was chosen.</summary>
    public Gradient? Gradient { get; init; }
}
