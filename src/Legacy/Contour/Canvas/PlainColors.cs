using System.Runtime.InteropServices;
using Vuro.ToolKit.Painting;

namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>This engine paints with plain colours; pictures that are shown as they are hold them multiplied by their alpha.</summary>
internal static class PlainColors
{
    public static Pixmap<Color32> Premultiplied(this Pixmap<Color32> pixmap)
    {
        var result = pixmap.Copy();
        PaintingFile.Premultiply(MemoryMarshal.AsBytes(result.Pixels.AsSpan()), bytesPerPixel: 4);
        return result;
    }
}
