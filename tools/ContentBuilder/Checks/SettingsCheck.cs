using Newtonsoft.Json.Linq;
using Vuro.ToolKit.Enums;
using Vuro.ToolKit.Extensions.Enums;

namespace Vuro.ContentBuilder.Checks;

/// <summary>The click of the buttons must be a sound that is there, and a language needs its texts.</summary>
public sealed class SettingsCheck : ContentCheck
{
    public override bool Takes(SourceFile file) => file.Path.StartsWith("Resources/Settings/AppSettings_") && file.Extension == ".json";

    public override void Check(SourceFile file, ContentFiles all)
    {
        var settings = file.ReadJson();
        ContentException.Gather<Action>(
        [
            () =>
            {
                if (settings.SelectToken("UI.ClickName") is { } click) DemandSound($"UI/Sounds/{click}", all, LineOf(click));
            },
            () =>
            {
                if (settings.SelectToken("UI.SupportedLanguages.keys") is { } languages) CheckLanguages(languages, file, all);
            },
        ], check => check());
    }

    private static void CheckLanguages(JToken keys, SourceFile file, ContentFiles all)
    {
        var offered = keys.Select(key => (Place: key, Texts: Enum.TryParse((string?)key, out QuentaAppUILang language) ? $"Texts/{language.ToBCP47Tag()}.json" : "")).ToList();
        // What is no language at all, another check tells.
        ContentException.Gather(offered.Where(o => o.Texts != ""), o => Demand(all.Contains(o.Texts), $"'{o.Place}' needs {o.Texts}", o.Place));
        // The desktop's own; the others are for trying.
        if (!file.Name.EndsWith("_android_google")) return;
        var others = all.StartingWith("Texts/").Except(offered.Select(o => o.Texts)).Order(StringComparer.Ordinal);
        ContentException.Gather(others, path => Demand(false, $"the language of {path} is missing here", keys));
    }
}
