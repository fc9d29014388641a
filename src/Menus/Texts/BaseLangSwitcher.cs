using Vuro.ToolKit.AppConfiguration.EventTypes;

namespace Vuro.ToolKit.Legacy;

/// <summary>Fits its object to the language of the interface, at first and after every change.</summary>
public abstract class BaseLangSwitcher : Behaviour
{
    protected virtual void OnChangeLangUI(QuentaAppUILang newLang) { }

    /// <summary>Comes once, before the first language.</summary>
    protected virtual void DoInitAwake() { }

    protected override void Wake()
    {
        DoInitAwake();
        OnChangeLangUI(AppState.instance.currentLang);
        MessageBus.Subscribe<QuentaAppUILang>(AMEvents.langUI, OnChangeLangUI);
    }

    protected override void OnDestroy() => MessageBus.Unsubscribe<QuentaAppUILang>(AMEvents.langUI, OnChangeLangUI);
}
