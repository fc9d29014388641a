namespace Vuro.ToolKit.Core.Engine.Utilities.Colors;

/// <summary>Colours reduced to fewer levels.</summary>
public static class Color32Palette
{
    /// <summary>Each channel at the nearest of the sixteen levels that four bits can tell apart.</summary>
    public static Color32 Rgba4444(Color32 c) => new(Snap(c.R), Snap(c.G), Snap(c.B), Snap(c.A));

    private static byte Snap(byte channel) => (byte)((channel + 8) / 17 * 17);
}
