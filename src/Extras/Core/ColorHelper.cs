using System.Runtime.CompilerServices;

namespace Vuro.ToolKit.Core.Engine.Utilities.Colors;

/// <summary>A colour packed into one integer, red in the lowest byte and alpha in the highest, as saved paintings hold it.</summary>
public static class ColorHelper
{
    public static Color32 FromRgba(int rgba) => Unsafe.BitCast<int, Color32>(rgba);

    public static int ToRgba(Color32 color) => Unsafe.BitCast<Color32, int>(color);
}
