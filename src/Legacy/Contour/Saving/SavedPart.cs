/*
 * Stores a painted part as one picture with the places of its tiles, and reads the fields back in
 * the order they were written.
 */
using Vuro.ToolKit.Core.Engine.Utilities.Colors;

namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>The file of a part with a template: one picture, and where on the canvas it came from.</summary>
internal sealed record SavedPart(int TileSize, Dictionary<Int2D, bool> Tiles, Pixmap<Color32> Picture, int ContourCount, Color32 AverageColor)
{
    public void Write(BinaryWriter writer, float scale, bool halfDepth, bool dither)
    {
        writer.Write(TileSize);
        writer.Write(Tiles.Count);
        // Only the keys are written; Read gives each place the value true.
        foreach (var tile in Tiles.Keys) writer.WriteTile(tile);
        // A scale below 1 shrinks the picture but not the tile size above: 0.5 turns 101 pixels
        // into 51.
        PixmapRecord.WritePixmap(writer, Picture, scale, halfDepth, dither);
        writer.Write(ContourCount);
        writer.Write(ColorHelper.ToRgba(AverageColor));
    }

    public static SavedPart Read(BinaryReader reader)
    {
        var tileSize = reader.ReadTileSize();
        var count = reader.ReadCount(sizeOfOne: 4);
        var tiles = new Dictionary<Int2D, bool>(count);
        for (var i = 0; i < count; i++) tiles[reader.ReadTile()] = true;
        // Arguments are evaluated from left to right, so their order here must follow the file.
        return new SavedPart(tileSize, tiles, PixmapRecord.ReadPixmap(reader), reader.ReadInt32(), ColorHelper.FromRgba(reader.ReadInt32()));
    }
}
