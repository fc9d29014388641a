namespace Vuro.Engine;

/// <summary>The program's texts in the current language, by term.</summary>
public static class Localisation
{
    private static LanguageTexts? current;

    static Localisation() => StaticState.OnReset(static () => current = null);

    private static string Folder => Path.Combine(ContentFolder.Path, "Texts");

    private static LanguageTexts Current
    {
        get
        {
            if (current == null) Use("en");
            return current ??= new LanguageTexts();
        }
    }

    /// <summary>The name of the current language, such as "English" or "ChineseTraditional".</summary>
    public static string Language => Current.Name;

    public static bool IsRightToLeft => Current.IsRightToLeft;

    /// <summary>The wording of a term; empty when the current language lacks it.</summary>
    public static string Translate(string term) => Current.Terms.GetValueOrDefault(term, "");

    /// <summary>The wording in another language; empty when there is none.</summary>
    public static string Translate(string term, string tag) => Find(tag) is { } code && Read(code) is { } texts ? texts.Terms.GetValueOrDefault(term, "") : "";

    /// <summary>
    /// Makes the language with this tag ("de", "pt-BR") the current one, or else the nearest of the same base language.
    /// False, and no change, when there is none.
    /// </summary>
    public static bool Use(string tag)
    {
        if (Find(tag) is not { } code || Read(code) is not { } texts) return false;
        current = texts;
        return true;
    }

    private static string? Find(string tag)
    {
        if (!Directory.Exists(Folder)) return null;
        var codes = Directory.EnumerateFiles(Folder, "*.json").Select(f => Path.GetFileNameWithoutExtension(f)).Order(StringComparer.Ordinal).ToList();
        var language = tag.Split('-')[0];
        return codes.Find(c => c == tag) ?? codes.Find(c => c == language) ?? codes.Find(c => c.StartsWith(language + "-", StringComparison.Ordinal));
    }

    private static LanguageTexts? Read(string code)
    {
        try
        {
            return JsonValues.Read<LanguageTexts>(File.ReadAllText(Path.Combine(Folder, code + ".json"))) ?? new LanguageTexts();
        }
        catch (Exception e)
        {
            EngineLog.Error($"The texts of '{code}' cannot be read: {e.Message}");
            return null;
        }
    }
}

/// <summary>The texts of one language: a file "content/Texts/(code).json".</summary>
public sealed class LanguageTexts
{
    private bool? isRightToLeft;

    /// <summary>As <see cref="SystemLanguage"/> writes it.</summary>
    public string Name { get; private set; } = "";

    public Dictionary<string, string> Terms { get; private set; } = [];

    /// <summary>As its words are written.</summary>
    public bool IsRightToLeft => isRightToLeft ??= Terms.Values.Any(text => ReadingOrder.LevelsOf(text) is [1, ..]);
}
