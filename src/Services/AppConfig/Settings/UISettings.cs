using Vuro.ToolKit.Core.Engine.Serialization;

namespace Vuro.ToolKit.AppConfiguration.Settings;

/// <summary>Languages, sounds and the like of the interface.</summary>
public sealed class UISettings
{
    public const string UriTexts = "UI/Texts/";
    public const string UriTextures = "UI/Textures/";
    public const string UriSounds = "UI/Sounds/";

    /// <summary>The build offers more than one language.</summary>
    public bool IsMultiLang;

    public string ClickName = "SingleClick";

    /// <summary>Seconds without a touch until the screen may go dark; -1 for never, -2 leaves that to the device.</summary>
    public int SleepTimeout = -2;

    public QuentaAppUILang DefaultLang = QuentaAppUILang.none;

    /// <summary>The languages that are offered, in the order of the menu.</summary>
    public QuentaAppUILangAndBoolDictionary SupportedLanguages = [];

    public string UriClick => UriSounds + ClickName;

    public string DefaultLangStr => DefaultLang.ToString();

    public bool ValidateDefaultLang(QuentaAppUILang language) =>
        language != QuentaAppUILang.none && (!IsMultiLang || SupportedLanguages[language]);
}

public sealed class QuentaAppUILangAndBoolDictionary : SerializableDictionaryBase<QuentaAppUILang, bool>;
