using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

namespace Vuro.ContentBuilder.Checks;

/// <summary>Pictures, materials, sounds and shaders that the tools name must be there.</summary>
public sealed partial class ReferenceCheck : ContentCheck
{
    [GeneratedRegex("^(Painting|Sounds)/")]
    private static partial Regex Reference { get; }

    public override bool Takes(SourceFile file) =>
        file.Extension == ".json" && (file.Path.StartsWith("Resources/Painting/") || file.Path == "Resources/DrawingSystemData.json");

    public override void Check(SourceFile file, ContentFiles all)
    {
        if (JToken.Parse(Encoding.UTF8.GetString(file.Bytes)) is not JContainer content) return;
        foreach (var named in content.Descendants().OfType<JValue>().Where(v => v.Type == JTokenType.String && Reference.IsMatch((string)v!)))
            Demand(all.Paths.Any(path => path.StartsWith($"Resources/{named}.")), $"there is no file Resources/{named}", named);
        foreach (var shader in content.Descendants().OfType<JProperty>().Where(p => p.Name is "Shader" or "PaintShader"))
            Demand(all.Paths.Where(path => path.EndsWith(".glsl")).Any(path => all.Read(path).Contains($"#pragma shader {shader.Value}\n")),
                $"there is no shader {shader.Value}", shader);
    }
}
