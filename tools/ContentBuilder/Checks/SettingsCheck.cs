using Newtonsoft.Json.Linq;
using Vuro.ToolKit.Enums;
using Vuro.ToolKit.Extensions.Enums;

namespace Vuro.ContentBuilder.Checks;

/// <summary>The click of the buttons must be a sound that is there, and a language needs its texts.</summary>
public sealed class SettingsCheck : ContentCheck
{
    private const string Start = "Resources/Settings/AppSettings_";

    public override bool Takes(SourceFile file) => file.Path.StartsWith(Start) && file.Extension == ".json";

    public override void Check(SourceFile file, ContentFiles all)
    {
        var settings = Parse(file);
        ContentException.Gather<Action>(
        [
            () =>
            {
                if (settings.SelectToken("UI.ClickName") is { } click) DemandSound($"UI/Sounds/{click}", all, LineOf(click));
            },
            () =>
            {
                if (settings.SelectToken("UI.SupportedLanguages") is { } languages) CheckLanguages(languages, file, all);
            },
        ], check => check());
    }

    private static void CheckLanguages(JToken languages, SourceFile file, ContentFiles all)
    {
        var (keys, values) = (languages["keys"]?.ToArray() ?? [], languages["values"]?.ToArray() ?? []);
        ContentException.Gather(keys, key =>
        {
            Demand(Enum.TryParse((string?)key, out QuentaAppUILang language), $"'{key}' is no language that {nameof(QuentaAppUILang)}.cs names", key);
            Demand(all.Contains(TextsOf(language)), $"'{key}' needs {TextsOf(language)}", key);
        });
        Demand(keys.Length == values.Length, $"there are {keys.Length} languages in \"keys\" and {values.Length} times true or false in \"values\"", languages["values"] ?? languages);
        // The desktop's own; the others are for trying.
        if (!file.Name.EndsWith("_android_google")) return;
        var offered = keys.Select(k => TextsOf(Enum.Parse<QuentaAppUILang>((string)k!))).ToHashSet();
        var others = all.StartingWith("Texts/").Where(p => !offered.Contains(p)).Order(StringComparer.Ordinal);
        ContentException.Gather(others, path => Demand(false, $"the language of {path} is missing here", languages["keys"] ?? languages));
    }

    private static string TextsOf(QuentaAppUILang language) => $"Texts/{language.ToBCP47Tag()}.json";
}
