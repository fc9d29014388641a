namespace Vuro.ToolKit.Enums;

/// <summary>The open views of the interface.</summary>
[Flags]
public enum QuentaAppUIViewMode
{
    InfoView = 1,
    HelpView = 2,
    SettingsView = 4,
    CrossPromotionView = 8,
    ParentalGateView = 16,
    FadingView = 64,
    ReviewView = 128,
    SceneObjectView = 2048,
    VisualScriptView = 4096,

    /// <summary>Holds a place; alone it does not count as an open view.</summary>
    DummyView = 8192,
    AppLinksView = 16384,
    ContactUsView = 32768,
    ShareMenuView = 65536,
    AnalyticsATT = 131072,
}
