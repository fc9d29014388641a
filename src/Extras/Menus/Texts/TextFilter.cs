using Vuro.ToolKit.Core.Engine.Serialization;
using Vuro.ToolKit.Extensions.Enums;

namespace Vuro.ToolKit.StandardMenus;

/// <summary>Changes the look of a label for some languages. <see cref="TextPostProcessing"/> on the label's object applies it.</summary>
public abstract class TextFilter : Component
{
    public abstract string FilterTitle { get; }

    public abstract void Apply(Label label);
}

/// <summary>A filter whose data may differ from language to language. What stands under "none" serves for all others.</summary>
public abstract class TextFilter<T> : TextFilter where T : new()
{
    public Mode mode;
    public T singleData = new();
    public SerializableDictionaryBase<QuentaAppUILang, T> langDataDictionary = [];

    /// <summary>The first one that has the language counts.</summary>
    public List<LanguageSetData> languageSetData = [];

    public enum Mode { Single = 0, PerLanguage = 1, CustomSet = 2 }

    public sealed class LanguageSetData
    {
        public List<QuentaAppUILang> LanguageSet = [];
        public T FilterData = new();
    }

    /// <summary>Of the texts that are shown.</summary>
    public static QuentaAppUILang CurrentLanguage
    {
        get
        {
            if (Enum.TryParse<SystemLanguage>(Localisation.Language, out var language)) return language.ToQuentaAppUILang();
            EngineLog.Error("Can't parse localization language " + Localisation.Language);
            return QuentaAppUILang.none;
        }
    }

    public sealed override void Apply(Label label) => Apply(label, mode switch
    {
        Mode.Single => singleData,
        Mode.PerLanguage => langDataDictionary.TryGetValue(CurrentLanguage, out var data) ? data : langDataDictionary[QuentaAppUILang.none],
        Mode.CustomSet => (FindSet(CurrentLanguage) ?? FindSet(QuentaAppUILang.none) ?? throw new InvalidOperationException($"{this} has nothing for other languages.")).FilterData,
        _ => throw new ArgumentOutOfRangeException(nameof(mode)),
    });

    protected abstract void Apply(Label label, T data);

    private LanguageSetData? FindSet(QuentaAppUILang language) => languageSetData.Find(s => s.LanguageSet.Contains(language));
}
