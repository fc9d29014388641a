namespace Vuro.Engine;

/// <summary>A glyph's picture: its place in the atlas in texels, and around its origin in heights of the font.</summary>
internal readonly record struct GlyphPicture(Rect Texels, Rect Place);

/// <summary>
/// The picture that all texts are drawn from. It holds the distance to the nearest edge of each glyph that was ever used, so
/// that the edges are sharp at every size and can get an outline.
/// </summary>
internal static class GlyphAtlas
{
    /// <summary>The height of the font in texels.</summary>
    public const int Em = 64;

    /// <summary>How many texels around an edge know their distance to it.</summary>
    public const int Reach = 10;

    private const int Width = 2048, FirstHeight = 512, LargestHeight = 4096;

    private static readonly Dictionary<(FontFace, ushort), GlyphPicture> Pictures = [];
    private static int x, y, rowHeight;
    private static bool isStale;

    /// <summary>Another number means that all texts have to look for their glyphs again.</summary>
    public static int Edition { get; private set; }

    public static Texture2D Texture
    {
        get
        {
            if (isStale) field.Apply();
            isStale = false;
            return field;
        }
    } = Make();

    public static GlyphPicture Find(FontFace face, ushort glyph)
    {
        if (!Pictures.TryGetValue((face, glyph), out var picture)) Pictures[(face, glyph)] = picture = Draw(face, glyph);
        return picture;
    }

    private static Texture2D Make()
    {
        var texture = new Texture2D(Width, FirstHeight, TextureFormat.Alpha8) { Name = "glyphs" };
        texture.MarkAsAsset();
        return texture;
    }

    private static GlyphPicture Draw(FontFace face, ushort glyph)
    {
        using var outline = face.OutlineOf(glyph);
        if (outline == null || outline.IsEmpty) return default;
        var shape = new GlyphDistances(outline, Reach);
        if (shape.Width > Width || !MakeRoom(shape.Width, shape.Height)) return default;
        var place = new Rect(x, y, shape.Width, shape.Height);
        shape.Draw(Texture.RawData[(x + y * Width)..], Width);
        isStale = true;
        x += shape.Width;
        rowHeight = Math.Max(rowHeight, shape.Height);
        return new GlyphPicture(place, new Rect(new Vector2(shape.Left, shape.Bottom) / Em, place.Size / Em));
    }

    private static bool MakeRoom(int width, int height)
    {
        if (x + width > Width) (x, y, rowHeight) = (0, y + rowHeight, 0);
        if (y + height <= Texture.Height) return true;
        if (Texture.Height < LargestHeight)
        {
            var pixels = Texture.RawData.ToArray();
            Texture.Resize(Width, Texture.Height * 2);
            pixels.CopyTo(Texture.RawData);
            return MakeRoom(width, height);
        }
        // Full of glyphs that are mostly long gone: those in use come back.
        Pictures.Clear();
        Texture.RawData.Clear();
        (x, y, rowHeight) = (0, 0, 0);
        Edition++;
        return height <= Texture.Height;
    }
}
