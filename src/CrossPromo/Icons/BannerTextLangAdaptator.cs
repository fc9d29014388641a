using Vuro.ToolKit.ApplicationState;

namespace Vuro.ToolKit.CrossPromotion.Runtime;

/// <summary>Belongs on a text of a banner: gives it a fixed size in languages whose signs would otherwise come out too small or too large.</summary>
public sealed class BannerTextLangAdaptator : Behaviour
{
    protected override void Start()
    {
        if (GetComponent<Label>() is not { } text) return;
        var size = AppState.instance.currentLang switch
        {
            QuentaAppUILang.ja => 502,
            QuentaAppUILang.zh => 669,
            QuentaAppUILang.ko => 826,
            QuentaAppUILang.hi => 715,
            QuentaAppUILang.zhTW => 576,
            _ => 0,
        };
        if (size > 0) (text.AutoSize, text.FontSize) = (false, size);
    }
}
