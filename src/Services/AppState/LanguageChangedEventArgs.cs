namespace Vuro.ToolKit.ApplicationState;

/// <param name="PreviousLanguage">None when nobody had asked for the language before.</param>
public sealed record LanguageChangedEventArgs(QuentaAppUILang PreviousLanguage, QuentaAppUILang CurrentLanguage);
