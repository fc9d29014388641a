using Newtonsoft.Json.Linq;

namespace Vuro.ContentBuilder.Checks;

/// <summary>A text that a language lacks shows nothing there; one that English does not have is a misspelt name.</summary>
public sealed class TextCheck : ContentCheck
{
    private const string English = "Texts/en.json";

    public override bool Takes(SourceFile file) => file.Path.StartsWith("Texts/") && file.Extension == ".json";

    public override void Check(SourceFile file, ContentFiles all)
    {
        var (own, english) = (TermsIn(all.Read(file.Path)), TermsIn(all.Read(English)));
        foreach (var term in own.Properties()) Demand(english.ContainsKey(term.Name), $"{English} has no text '{term.Name}'", term);
        var missing = english.Properties().Select(t => t.Name).Where(t => !own.ContainsKey(t)).ToList();
        Demand(missing.Count == 0, $"these texts are missing: {string.Join(", ", missing)}", own);
    }

    private static JObject TermsIn(string text) => (JObject)JToken.Parse(text)["Terms"]!;
}
