using Vuro.ToolKit.StandardMenus;

namespace Vuro.ToolKit.Legacy;

/// <summary>Chooses a language; for the present one it does nothing at all.</summary>
public sealed class SelectLangButton : ButtonWidget
{
    public QuentaAppUILang lang;

    private AppState _appState = null!;

    protected override void DoAwake() => _appState = AppState.instance;

    protected override bool DoBreakTouch() => lang == _appState.currentLang;

    protected override void DoTouch() => _appState.currentLang = lang;
}
