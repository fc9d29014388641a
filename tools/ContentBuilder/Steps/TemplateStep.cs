using System.Text.Json;
using Vuro.ToolKit.Painting.Authoring;

namespace Vuro.ContentBuilder;

/// <summary>Makes a painting template, a settings asset, of every part of a figure that some lesson step paints.</summary>
public sealed class TemplateStep : BuildStep
{
    public override bool Takes(SourceFile file) => file.IsDrawing;

    public override IEnumerable<BuiltFile> Build(SourceFile file)
    {
        var built = new List<BuiltFile>();
        ContentException.Gather(PaintableParts.Of(file.Drawing),
            part => built.Add(new BuiltFile($"{file.AssetPath}/{part.Name}.json", Make(part, file.Name))));
        return built;
    }

    private static byte[] Make(DrawnGroup group, string figure)
    {
        try
        {
            var part = PaintableParts.Read(group, figure);
            var template = TemplateGenerator.Generate(part);
            return JsonSerializer.SerializeToUtf8Bytes(new { savePathData = part.Name, packedData = template.PackedData });
        }
        catch (DrawingException mistake)
        {
            throw new ContentException(mistake.Message, group.Line);
        }
    }
}
