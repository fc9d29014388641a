namespace Vuro.Engine;

/// <summary>Languages as a system calls them; the localisation table uses the same names.</summary>
public enum SystemLanguage
{
    Unknown,
    Arabic,
    Belarusian,
    Chinese,
    ChineseSimplified,
    ChineseTraditional,
    English,
    French,
    German,
    Hindi,
    Indonesian,
    Italian,
    Japanese,
    Korean,
    Malay,
    Portuguese,
    Russian,
    Spanish,
    Turkish,
    Ukrainian,
}
