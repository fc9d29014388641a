/*
 * Stores a free canvas in binary form and builds it again: six floats for position and scale, the
 * tile size, the tile count, then the place and picture of each tile. Write and Read go through
 * these fields in the same order, so a change to one needs the same change in the other.
 */
namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>The file of a free canvas: its place, and all its tiles as they are.</summary>
internal sealed record SavedCanvas(Vector3 Position, Vector3 Scale, int TileSize, List<(Int2D Place, Pixmap<Color32> Pixels)> Tiles)
{
    public void Write(BinaryWriter writer)
    {
        foreach (var number in (ReadOnlySpan<float>)[Position.X, Position.Y, Position.Z, Scale.X, Scale.Y, Scale.Z]) writer.Write(number);
        writer.Write(TileSize);
        writer.Write(Tiles.Count);
        foreach (var (place, pixels) in Tiles)
        {
            writer.WriteTile(place);
            // Full scale keeps the picture at its own size, which Read compares with the tile
            // size.
            PixmapRecord.WritePixmap(writer, pixels, scale: 1, halfDepth: false, dither: false);
        }
    }

    public static SavedCanvas Read(BinaryReader reader)
    {
        var (position, scale) = (ReadVector(reader), ReadVector(reader));
        var tileSize = reader.ReadTileSize();
        // A tile takes at least 12 bytes before its pixels: 4 for its place, 4 for width and
        // height, 4 for the kind.
        var count = reader.ReadCount(sizeOfOne: 12);
        var tiles = new List<(Int2D, Pixmap<Color32>)>(count);
        for (var i = 0; i < count; i++)
        {
            var (place, pixels) = (reader.ReadTile(), PixmapRecord.ReadPixmap(reader));
            if (pixels.Width != tileSize || pixels.Height != tileSize) throw new InvalidDataException($"A tile of {pixels.Width} x {pixels.Height} pixels fits no canvas of {tileSize}.");
            tiles.Add((place, pixels));
        }
        return new SavedCanvas(position, scale, tileSize, tiles);
    }

    private static Vector3 ReadVector(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());
}
