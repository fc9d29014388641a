using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

namespace Vuro.ContentBuilder.Checks;

/// <summary>Pictures, materials, sounds and shaders that settings name must be there.</summary>
public sealed partial class ReferenceCheck : ContentCheck
{
    [GeneratedRegex("^(Painting|Sounds|Art)/")]
    private static partial Regex Reference { get; }

    public override bool Takes(SourceFile file) => file.Path.StartsWith("Resources/") && file.Extension == ".json";

    public override void Check(SourceFile file, ContentFiles all)
    {
        if (JToken.Parse(Encoding.UTF8.GetString(file.Bytes)) is not JContainer content) return;
        ContentException.Gather(content.Descendants().Where(d => d is JProperty { Name: "Shader" or "PaintShader" } || d is JValue { Value: string text } && Reference.IsMatch(text)), named =>
        {
            if (named is JProperty shader)
                Demand(all.StartingWith("shaders/").Where(path => path.EndsWith(".glsl")).Any(path => all.Read(path).Contains($"#pragma shader {shader.Value}\n")),
                    $"there is no shader {shader.Value}", shader);
            else DemandAsset($"{named}", all, named);
        });
    }
}
