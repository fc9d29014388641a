namespace Game;

/// <content>The kinds of palettes.</content>
public abstract partial class Palette
{
    public enum PanelType { Sticker, Pencil, Marker, Filling, Pattern }
}
