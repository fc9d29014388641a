using Vuro.ToolKit.Enums;
using Vuro.ToolKit.StandardMenus;

namespace Game;

/// <summary>Lets the whole interface speak another language, at once.</summary>
public sealed class LanguageButton : ButtonWidget
{
    public QuentaAppUILang language;

    protected override void DoTouch() => AppState.instance.currentLang = language;
}
