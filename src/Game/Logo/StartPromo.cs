using System.Collections;
using Vuro.ToolKit.CrossPromotion.Service;
using Vuro.ToolKit.Enums;

namespace Game;

/// <summary>Has the first icons of other apps downloaded while the logo is still written.</summary>
public sealed class StartPromo : Behaviour
{
    private const float Delay = 0.3f;

    /// <summary>For languages without a list of their own.</summary>
    private const int NumberOfPromos = 5;

    private ICrossPromoState crossPromoState = null!;
    private ICrossPromoLoader crossPromoLoader = null!;

    private void Construct(ICrossPromoState crossPromoState, ICrossPromoLoader crossPromoLoader) =>
        (this.crossPromoState, this.crossPromoLoader) = (crossPromoState, crossPromoLoader);

    protected override void Start() => StartRoutine(Begin());

    private IEnumerator Begin()
    {
        yield return Wait.Seconds(Delay);
        EngineLog.Message("StartPromo");
        crossPromoState.SetNumberOfPromosForLanguage(QuentaAppUILang.none, NumberOfPromos);
        crossPromoLoader.LoadPromoForCurrentLanguage();
    }
}
