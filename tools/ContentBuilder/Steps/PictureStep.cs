using System.Globalization;
using Svg.Skia;

namespace Vuro.ContentBuilder;

/// <summary>Also makes a texture of each drawing whose svg element says data-pixels="2": so many pixels for each of its units.</summary>
public sealed class PictureStep : BuildStep
{
    private const string Note = "pixels";

    public override bool Takes(SourceFile file) =>
        file.IsDrawing && Encoding.UTF8.GetString(file.Bytes).Contains($"data-{Note}=");

    public override IEnumerable<BuiltFile> Build(SourceFile file)
    {
        var text = file.Drawing.Root.Notes.GetValueOrDefault(Note);
        if (!float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var scale) || scale is not (> 0 and <= 16))
            throw new ContentException($"data-{Note}=\"{text}\" is no number of pixels for each unit.");

        return [new BuiltFile(file.AssetPath + ".png", Draw(file, scale))];
    }

    /// <returns>The drawing as a PNG file.</returns>
    /// <param name="scale">Pixels for each of its units.</param>
    public static byte[] Draw(SourceFile file, float scale)
    {
        using var svg = new SKSvg();
        var picture = svg.Load(new MemoryStream(file.Bytes))!;
        var size = file.Drawing.Size * scale;
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Round(size.X), (int)MathF.Round(size.Y)));
        surface.Canvas.Scale(scale);
        surface.Canvas.DrawPicture(picture);
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}
