/*
 * Sender and listener meet through the text of these constants, so both should take it from here
 * and not type it anew. The values follow several prefixes and often shorten the constant's name,
 * so a value can't be worked out from its name. Being const, they are compiled into the assemblies
 * that use them: after a change, those have to be rebuilt too, or the two sides hold different
 * texts.
 */
namespace Vuro.ToolKit.AppConfiguration.EventTypes;

/// <summary>The names of events on the message bus.</summary>
public static class AMEvents
{
    // The program and its views
    public const string sysRestartApp = "zv_SysRestartApp";
    /// <summary>
    /// This value has no "Event." part, unlike the view events that follow.
    /// </summary>
    public const string uiViewMode = "QuentaAppUIViewMode";
    /// <summary>
    /// An alias with the same text: a listener on either name hears the same event.
    /// </summary>
    public const string UIViewMode = uiViewMode;
    public const string langUI = "QuentaAppUIViewEvent.LangUI";
    public const string beforeCreateUIView = "QuentaAppUIViewEvent.BeforeCreateUIView";
    public const string cancelCreateUIView = "QuentaAppUIViewEvent.CancelCreateUIView";
    public const string createUIView = "QuentaAppUIViewEvent.CreateUIView";
    public const string showUIView = "QuentaAppUIViewEvent.ShowUIView";
    /// <summary>
    /// The last part begins with a small letter here, unlike its neighbours; a text typed with a
    /// capital would be a different string.
    /// </summary>
    public const string breakCloseUIView = "QuentaAppUIViewEvent.breakCloseUIView";
    public const string closeUIView = "QuentaAppUIViewEvent.CloseUIView";
    public const string afterCloseUIView = "QuentaAppUIViewEvent.AfterCloseUIView";

    // Screens and scrollers
    public const string uiCameraSizeToUIView = "zv_uiCamSizeToUIView";
    public const string uiActiveMainSceneObjects = "zv_uiActiveMSObjects";
    public const string uiEnableMainScenario = "zv_uiEnableMainScenario";
    public const string uiStartScreenFading = "zv_uiStartFading";
    public const string uiRunScreenFading = "zv_uiRunFading";
    public const string uiEndScreenFading = "zv_uiEndFading";
    public const string uiSPTapActiveItem = "zv_uiSPTapActiveItem";
    public const string uiSPTapNavItem = "zv_uiSPTapNavItem";
    public const string uiSPLongTapNavItem = "zv_uiSPLongTapNavItem";
    public const string uiSPMoveFinished = "zv_uiSPMoveFinished";

    // Standard menus
    public const string pgShowUIView = "zv_pgShowUIView";
    public const string pgSuccess = "zv_pgSuccess";
    public const string pgReject = "zv_pgReject";
    public const string pgClose = "zv_pgClose";
    public const string raClose = "zv_raClose";
    /// <summary>
    /// The success events of this group begin with "zq_" where the close events have "zv_", so
    /// swapping only the ending of a name gives a wrong text.
    /// </summary>
    public const string raSuccess = "zq_raSuccess";
    public const string contactUsClose = "zv_cuClose";
    public const string contactUsSuccess = "zq_cuSuccess";
    public const string shareClose = "zv_shrClose";
    public const string shareSuccess = "zq_shrSuccess";

    // Cross-promotion
    public const string cpRemoteUpdateData = "zv_cpRemoteUpdateData";
    public const string cpStampAction = "zv_cpStampAction";
    public const string cpStampUpdate = "zv_cpStampUpdate";
    /// <summary>
    /// These repeat steps of the general view events under texts of their own, so a listener on
    /// createUIView is not addressed by cpCreateUIView.
    /// </summary>
    public const string cpBeforeCreateUIView = "zv_cpBeforeCreateUIView";
    public const string cpCancelCreateUIView = "zv_cpCancelCreateUIView";
    public const string cpCreateUIView = "zv_cpCreateUIView";
    public const string cpShowUIView = "zv_cpShowUIView";
    public const string cpCloseUIView = "zv_cpCloseUIView";
    public const string cpAfterCloseUIView = "zv_cpAfterCloseUIView";

    // Others
    public const string fvtOpen = "zv_fvtOpen";
    /// <summary>
    /// The text lacks the "Opened" of the name.
    /// </summary>
    public const string pnsNotificationOpened = "zv_pnsNotification";
    public const string adsShowEngineAds = "kwil_adsShowEngineAds";
    public const string adsShowResultEngineAds = "kwil_adsShowResultEngineAds";
}
