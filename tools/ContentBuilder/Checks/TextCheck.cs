using Newtonsoft.Json.Linq;

namespace Vuro.ContentBuilder.Checks;

/// <summary>A text that a language lacks shows nothing there; one that English does not have is a misspelt name.</summary>
public sealed class TextCheck : ContentCheck
{
    private const string English = "Texts/en.json", LanguageName = "zuna/LANGUAGE_NAME";

    public override bool Takes(SourceFile file) => file.Path.StartsWith("Texts/") && file.Extension == ".json";

    public override void Check(SourceFile file, ContentFiles all)
    {
        var (own, english) = (TermsIn(file), TermsIn(new SourceFile(English, all.ReadBytes(English))));
        ContentException.Gather(own.Properties(), term =>
        {
            Demand(english.ContainsKey(term.Name), $"{English} has no text '{term.Name}'", term);
            Demand(term.Value is JValue { Value: string text } && text.Trim() != "", $"'{term.Name}' has no text", term);
            Demand(term.Name != LanguageName || file.Path == English || !JToken.DeepEquals(term.Value, english[term.Name]), $"'{term.Name}' is still that of {English}", term);
        });
        var missing = english.Properties().Select(t => t.Name).Where(t => !own.ContainsKey(t)).ToList();
        Demand(missing.Count == 0, $"these texts are missing: {string.Join(", ", missing)}", own);
    }

    private static JObject TermsIn(SourceFile file)
    {
        var terms = (file.ReadJson() as JObject)?["Terms"] as JObject;
        if (terms == null) throw new ContentException("the texts must stand in \"Terms\": { }", file: file.Path);
        return terms;
    }
}
