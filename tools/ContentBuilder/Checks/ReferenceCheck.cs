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
        if (file.ReadJson() is not JContainer content) return;
        ContentException.Gather(content.Descendants(), named =>
        {
            if (named is JValue { Value: string asset } && Reference.IsMatch(asset)) DemandAsset(asset, all, named);
            if (named is JProperty { Name: "Shader" or "PaintShader" } shader)
                Demand(ShaderFiles(all).Any(path => all.Read(path).Contains($"#pragma shader {shader.Value}\n")), $"there is no shader {shader.Value}", shader);
        });
    }
}
