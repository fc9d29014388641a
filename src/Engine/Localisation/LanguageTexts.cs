namespace Vuro.Engine;

/// <summary>The texts of one language: a file "content/Texts/(code).json".</summary>
public sealed class LanguageTexts
{
    /// <summary>As <see cref="SystemLanguage"/> writes it.</summary>
    public string Name { get; private set; } = "";

    public bool IsRightToLeft { get; private set; }

    public Dictionary<string, string> Terms { get; private set; } = [];
}
