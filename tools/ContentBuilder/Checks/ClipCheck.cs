using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

namespace Vuro.ContentBuilder.Checks;

/// <summary>
/// Figures share clips, so the program passes over names that one of them lacks. In a figure's own clips and scenes these are
/// mistakes, and so are names that no figure has.
/// </summary>
public sealed partial class ClipCheck : ContentCheck
{
    private const string Scenes = "scenes";

    /// <summary>The layers of each drawn part, and what code adds to a figure.</summary>
    private static readonly string[] Marks =
        ["paper", "outline", "ink", "back", "Figure", "View", "Item", "Item place", "Mouth", "Crown", "Reflection", "Mask camera"];

    /// <summary>These move no figures.</summary>
    private static readonly string[] OtherFolders = ["controllers", "hints", "home", "interface", "logo", "panels"];

    [GeneratedRegex("\\bid=\"([^\"]*)\"")]
    private static partial Regex Id { get; }

    public override bool Takes(SourceFile file) => file.Path.StartsWith("clips/") && file.Extension == ".json" && !OtherFolders.Contains(FolderOf(file));

    public override void Check(SourceFile file, ContentFiles all)
    {
        var owner = FolderOf(file) == Scenes ? file.Name : FolderOf(file);
        var animal = owner.Split('-')[0];
        var drawings = new[] { $"art/{animal}/{owner}.svg", $"art/{animal}/{animal}.svg" }.Where(all.Contains).Distinct().ToList();
        var isShared = drawings.Count == 0;
        // An item's clips move the item alone, but its scene both.
        if (FolderOf(file) != Scenes && !isShared) drawings.RemoveRange(1, drawings.Count - 1);
        if (isShared) drawings = [.. all.Paths.Where(p => p.StartsWith("art/") && !p.StartsWith("art/interface/") && p.EndsWith(".svg"))];
        var names = drawings.SelectMany(d => Id.Matches(all.Read(d))).Select(m => m.Groups[1].Value).Concat(Marks).ToHashSet();
        var whose = isShared ? "no figure has" : $"{string.Join(" and ", drawings)} {(drawings.Count > 1 ? "have" : "has")} no";

        foreach (var member in ((JContainer)JToken.Parse(Encoding.UTF8.GetString(file.Bytes))).Descendants().OfType<JProperty>().Where(m => m.Value.Type == JTokenType.String))
        {
            var name = (string)member.Value!;
            if (member.Name == "part" || member.Name == "binding" || member.Name.EndsWith("Name"))
                foreach (var part in name.Split('/', StringSplitOptions.RemoveEmptyEntries))
                    Demand(names.Contains(part), $"{whose} part '{part}'", member);
            else if (member is { Name: "function", Parent: JObject call } && call["text"] is { } sound)
                CheckSound(name, sound, isShared ? null : animal, all);
        }
    }

    /// <param name="animal">None for all of them.</param>
    private static void CheckSound(string function, JToken sound, string? animal, ContentFiles all)
    {
        var speakers = function switch
        {
            "Hear" => [""],
            "Say" => all.Paths.Where(p => p.StartsWith("Resources/Characters/") && p.EndsWith(".json")).Select(Path.GetFileNameWithoutExtension)
                .Where(a => animal == null || animal.Equals(a, StringComparison.OrdinalIgnoreCase)),
            _ => Array.Empty<string>(),
        };
        foreach (var speaker in speakers) DemandSound($"Sounds/{speaker}{sound}", all, LineOf(sound));
    }

    private static string FolderOf(SourceFile file) => Path.GetFileName(Path.GetDirectoryName(file.Path))!;
}
