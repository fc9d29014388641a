namespace Vuro.ToolKit.ApplicationState;

/// <summary>The language of the interface.</summary>
public interface ILanguageState
{
    event Action<LanguageChangedEventArgs>? AppLanguageChanged;

    /// <summary>The language for a user who has chosen none.</summary>
    QuentaAppUILang DefaultLanguage { get; }

    /// <summary>Setting it keeps the choice for the next runs.</summary>
    QuentaAppUILang CurrentLanguage { get; set; }
}
