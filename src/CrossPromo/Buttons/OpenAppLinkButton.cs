using Vuro.ToolKit.ApplicationState;
using Vuro.ToolKit.CrossPromotion.Service.Impl;
using Vuro.ToolKit.StandardMenus;
using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;
using Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;
using Vuro.ToolKit.Utilities.DeviceInfos;

namespace Vuro.ToolKit.CrossPromotion.Runtime;

/// <summary>Leads to another app, or to its page in the store.</summary>
public sealed class OpenAppLinkButton : ButtonWidget
{
    /// <summary>The app's tag.</summary>
    public string? appKey;

    /// <summary>The event that reports go to.</summary>
    public string? uaEvent;

    public QuentaAppReferalsSource referalsSource = QuentaAppReferalsSource.Other;

    /// <summary>Shown where the app is installed, and where it is not.</summary>
    public SceneObject? localAppLink, storeAppLink;

    /// <summary>Works also while the widgets are locked.</summary>
    public bool ignoreLockWidget;

    private IParentalGateMenu parentalGate = null!;
    private AppStoreProxy appStoreProxy = null!;

    public void Construct(IParentalGateMenu parentalGate, AppStoreProxy appStoreProxy) => (this.parentalGate, this.appStoreProxy) = (parentalGate, appStoreProxy);

    /// <param name="forceCheck">Asks the device again.</param>
    public void UpdateInstallState(bool forceCheck)
    {
        var isInstalled = AppsIdentifiersController.instance.IsInstalled(appKey ?? "", forceCheck);
        if (isInstalled) widgetSettings.parentalGate = false;
        localAppLink?.SetActive(isInstalled);
        storeAppLink?.SetActive(!isInstalled);
    }

    protected override void DoStart()
    {
        if (SystemUtilitiesProxy.IsTV) widgetSettings.parentalGate = false;
        UpdateInstallState(forceCheck: false);
    }

    protected override bool DoBreakTouch() => AppState.instance.lockWidgets && !ignoreLockWidget || base.DoBreakTouch();

    protected override void DoTouch()
    {
        base.DoTouch();
        UpdateInstallState(forceCheck: true);
        appStoreProxy.SendAnalytics(uaEvent ?? "", "touch", appKey);
        // For other apps of the maker the way out asks a grown-up by itself.
        if (referalsSource == QuentaAppReferalsSource.Cross || !widgetSettings.parentalGate) Open(isGrownUp: false);
        else parentalGate.Ask(ParentalGateSource.Site, () => Open(isGrownUp: true));
    }

    private void Open(bool isGrownUp) => appStoreProxy.OpenApp(appKey, uaEvent ?? "", referalsSource, showedParentalGateBefore: isGrownUp);
}
