using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

namespace Vuro.ContentBuilder.Checks;

/// <summary>A text that a language lacks shows nothing there; one that English does not have is a misspelt name.</summary>
public sealed partial class TextCheck : ContentCheck
{
    private const string Folder = "Texts/", English = Folder + "en.json", Terms = "Terms";

    [GeneratedRegex("\"zuna/LANGUAGE_NAME\": *\"([^\"]+)\"")]
    private static partial Regex LanguageName { get; }

    public override bool Takes(SourceFile file) => IsText(file.Path);

    public override void Check(SourceFile file, ContentFiles all)
    {
        var (own, english) = (file.ReadJson()[Terms] as JObject, (JObject)JToken.Parse(all.Read(English))[Terms]!);
        Demand(own != null, $"the texts must stand in \"{Terms}\": {{ }}");
        ContentException.Gather(own!.Properties(), term =>
        {
            Demand(english.ContainsKey(term.Name), $"{English} has no text '{term.Name}'", term);
            Demand(term.Value is JValue { Value: string text } && text.Trim() != "", $"'{term.Name}' has no text", term);
        });
        var missing = english.Properties().Select(t => t.Name).Where(t => !own.ContainsKey(t)).ToList();
        Demand(missing.Count == 0, $"these texts are missing: {string.Join(", ", missing)}", own);
    }

    /// <summary>A copied file easily keeps the name of its first language, which the list of languages then shows twice.</summary>
    public override void Check(ContentFiles all)
    {
        var named = all.StartingWith(Folder).Where(IsText).Order(StringComparer.Ordinal).ToLookup(path => LanguageName.Match(all.Read(path)).Value);
        foreach (var same in named.Where(n => n.Key != "" && n.Count() > 1)) DemandIn(same.Last(), false, $"{same.First()} also says {same.Key}");
    }

    private static bool IsText(string path) => path.StartsWith(Folder) && path.EndsWith(".json");
}
