using System.Text.Json;
using Vuro.ToolKit.Painting.Authoring;

namespace Vuro.ContentBuilder;

/// <summary>Makes a painting template, a settings asset, of every part of a figure that some lesson step paints.</summary>
public sealed class TemplateStep : BuildStep
{
    public override bool Takes(SourceFile file) => file.IsDrawing;

    public override IEnumerable<BuiltFile> Build(SourceFile file)
    {
        foreach (var part in PaintableParts.Of(DrawingReader.Read(file.Bytes), file.Name))
            yield return new BuiltFile($"{file.AssetPath}/{part.Name[(file.Name.Length + 1)..]}.json", Make(part));
    }

    private static byte[] Make(PartDrawing part)
    {
        try
        {
            var template = TemplateGenerator.Generate(part);
            return JsonSerializer.SerializeToUtf8Bytes(new { savePathData = part.Name, packedData = template.PackedData });
        }
        catch (DrawingException mistake)
        {
            throw new ContentException(mistake.Message);
        }
    }
}
