namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>
/// Cuts a template's four shapes out of the distances in its texture, and colours them as the lines that guide a child:
/// the fourth over the third over the first or second, whichever covers more.
/// </summary>
/// <param name="Mask">How far each shape covers a pixel, one in each channel.</param>
/// <param name="Zone">The coloured lines; clear where <see cref="ContourDrawable.BakeDottedLine"/> is off.</param>
/// <param name="AllowedTiles">All tiles of a canvas over the whole picture.</param>
public sealed record TemplateBake(Pixmap<Color32> Mask, Pixmap<Color32> Zone, Dictionary<Int2D, bool> AllowedTiles)
{
    private static readonly ShaderProperty ColorR = "_ColorR", ColorG = "_ColorG", ColorB = "_ColorB", ColorA = "_ColorA";

    /// <summary>Null without settings.</summary>
    /// <param name="extent">How far the distances reach, see <see cref="ContourDerivativeInfo.MaskDFSize"/>.</param>
    /// <param name="zoneMaterial">Gives the colours; none means the settings' lines.</param>
    public static TemplateBake? Run(Int2D size, Texture distances, Vector2 extent, Material? zoneMaterial, int tileSize)
    {
        if (ContourAnalyzisSettings.Instance is not { } settings) return null;
        var lines = zoneMaterial.IsAlive() ? zoneMaterial : settings.DrawingZoneMaterial;
        var colors = new ZoneColors(Read(ColorR), Read(ColorG), Read(ColorB), Read(ColorA));
        var cuts = new Cuts(size, extent, settings.BakeCutoffLevelOffset);
        var source = ((Pixmap<Color32>)distances).Resampled(size.X, size.Y, keepAspect: false);
        var (mask, zone) = (new Pixmap<Color32>(size), new Pixmap<Color32>(size));
        var (lean, isColored) = (settings.DashContourRatio, ContourDrawable.BakeDottedLine);
        Parallel.For(0, size.Y, y =>
        {
            for (var i = y * size.X; i < (y + 1) * size.X; i++)
            {
                var cut = cuts.Apply(source.Pixels[i], lean);
                mask.Pixels[i] = cut;
                if (isColored) zone.Pixels[i] = colors.Layer(cut);
            }
        });
        return new TemplateBake(mask, zone, MakeTiles(size, tileSize));

        Color32 Read(ShaderProperty property) => lines == null ? default : (Color)lines.GetVector(property);
    }

    public (Texture2D Mask, Texture2D Zone) MakeTextures() => (ContourDrawable.MakeBakedTex(Mask), ContourDrawable.MakeBakedTex(Zone.Premultiplied()));

    private static Dictionary<Int2D, bool> MakeTiles(Int2D size, int tileSize)
    {
        var (columns, rows) = ((size.X + 1) / (tileSize - 1) + 1, (size.Y + 1) / (tileSize - 1) + 1);
        var tiles = new Dictionary<Int2D, bool>(columns * rows);
        for (var ty = 0; ty < rows; ty++)
            for (var tx = 0; tx < columns; tx++)
                tiles.Add(new Int2D(tx, ty), true);
        return tiles;
    }

    /// <summary>Turns a distance into a coverage: 0 up to the cut, and from there quickly to 255.</summary>
    private readonly struct Cuts
    {
        private readonly int factor, r, g, b, a, top;

        public Cuts(Int2D size, Vector2 extent, Vector4 offset)
        {
            var softness = 2 * (extent / (Vector2)size / 255).Length();
            factor = (int)Math.Clamp(MathF.Round(1 / softness), 0, 255);
            top = 255 / Math.Max(factor, 1) - 1;
            (r, g, b, a) = (Cut(offset.X), Cut(offset.Y), Cut(offset.Z), Cut(offset.W));

            int Cut(float shift) => (int)((shift * (-softness / 2) + 0.5f) * 255);
        }

        public Color32 Apply(Color32 d, float lean) =>
            new(Cover(d.R, r), Cover(d.G, g), Cover(d.B, b), Cover((int)(d.A + lean * (d.B - d.A)), a));

        private byte Cover(int value, int cut) => (byte)(value <= cut ? 0 : value <= cut + top ? (value - cut) * factor : 255);
    }

    private readonly struct ZoneColors(Color32 r, Color32 g, Color32 b, Color32 a)
    {
        /// <summary>The four shapes' colours over one another, as far as each covers the pixel.</summary>
        public Color32 Layer(Color32 cover)
        {
            int wR = r.A == 0 ? 0 : cover.R, wG = g.A == 0 ? 0 : cover.G, wB = b.A == 0 ? 0 : cover.B, wA = a.A == 0 ? 0 : cover.A;
            var ground = wR >= wG ? r : g;
            if (wA == 255) return a.SetA(255);
            if (wA > 0)
            {
                var opacity = wA * a.A + (255 - wA) * wB + 255 >> 8;
                var line = Mix(a, b, wA).SetA((byte)opacity);
                return opacity == 255 ? line : Mix(line, ground, opacity);
            }
            if (wB == 255) return b.SetA(255);
            if (wB > 0) return Mix(b, ground, wB);
            return wR > 0 ? r : g.SetA((byte)(wG * g.A + 255 >> 8));
        }

        private static Color32 Mix(Color32 top, Color32 below, int weight) => new(
            Mix(top.R, below.R, weight), Mix(top.G, below.G, weight), Mix(top.B, below.B, weight), Mix(top.A, below.A, weight));

        private static byte Mix(int top, int below, int weight) => (byte)(weight * top + (255 - weight) * below + 255 >> 8);
    }
}
