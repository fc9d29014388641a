using Newtonsoft.Json.Linq;

namespace Vuro.ContentBuilder.Checks;

/// <summary>A material sets only what some shader reads, and paints with drawings that are made into pictures.</summary>
public sealed class MaterialCheck : ContentCheck
{
    private const string ScaleAndOffset = "_ST";
    private static readonly string[] Members = ["Shader", "Textures", "Values", "Keywords", "Queue"];

    public override bool Takes(SourceFile file) => file.Path.EndsWith(".material.json");

    public override void Check(SourceFile file, ContentFiles all)
    {
        var shaders = ShaderFiles(all).Select(all.Read).ToList();
        ContentException.Gather(((JObject)file.ReadJson()).Properties(), member =>
        {
            Demand(Members.Contains(member.Name), $"nothing is called '{member.Name}' here; there are {string.Join(", ", Members)}", member);
            if (member.Value is JObject values) ContentException.Gather(values.Properties(), value => CheckValue(value, shaders, all));
        });
    }

    private static void CheckValue(JProperty value, List<string> shaders, ContentFiles all)
    {
        var name = value.Name.EndsWith(ScaleAndOffset) ? value.Name[..^ScaleAndOffset.Length] : value.Name;
        Demand(shaders.Exists(s => s.Contains($"#pragma texture {name} ") || s.Contains($"#pragma value {name} ")), $"no shader has a '{name}'", value);
        if (value.Parent!.Parent is JProperty { Name: "Values" })
            Demand(value.Value is JArray { Count: > 0 and <= 4 } list && list.All(n => n.Type is JTokenType.Integer or JTokenType.Float),
                $"'{value.Name}' must be up to four numbers, such as [0.5, 0.5, 0.5, 1] for a grey", value);
        if (value.Value.ToString().Split('/', 2) is not ["Art", var picture] || !all.Contains($"art/{picture}.svg")) return;
        Demand(all.Read($"art/{picture}.svg").Contains("data-pixels="), $"art/{picture}.svg needs data-pixels=\"1\" to become a picture", value);
    }
}
