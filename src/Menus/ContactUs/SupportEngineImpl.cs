using System.Text;
using Vuro.ToolKit.Analytics;
using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.AppConfiguration.Interfaces;
using Vuro.ToolKit.StandardMenus.ContactUs.Menu;
using Vuro.ToolKit.StandardMenus.RateApp;

namespace Vuro.ToolKit.StandardMenus.ContactUs.Services;

/// <summary>Mails to the maker.</summary>
public interface ISupportEngine
{
    bool HasAddress { get; }

    void OpenSupport();

    /// <summary>A mail that already tells what the maker has to know of the machine; empty without an address.</summary>
    string CreateSupportUri();

    /// <summary>Reports what the user answered to the invitation to write.</summary>
    void SendAnalytics(ContactUsEventArgs answer);
}

/// <inheritdoc/>
public sealed class SupportEngineImpl(AppSettings appSettings, ILanguageState languageState, IAppBrandConfig appBrandConfig, IAnalyticsService analyticsService) : ISupportEngine
{
    /// <summary>Begins with the letter U+0441, by which the maker's reports know it.</summary>
    private const string Report = "\u0441ontactUs";

    private const string Line = "--------------------------------------";

    public bool HasAddress => appBrandConfig.SupportEmail != "";

    public void OpenSupport() => Host.OpenAddress(CreateSupportUri());

    public string CreateSupportUri() =>
        HasAddress ? $"mailto:{appBrandConfig.SupportEmail}?subject={Uri.EscapeDataString(Subject)}&body={Uri.EscapeDataString(MakeBody())}" : "";

    public void SendAnalytics(ContactUsEventArgs answer) => analyticsService.TrackEvent(
        ReviewSettingsImpl.MakeAnalyticsKey(Report), new Dictionary<string, object?> { ["action"] = answer.Action, ["menuType"] = answer.MenuType });

    private string Subject => $"Support for: {appSettings.appInfo.ProductName} {Host.Version}";

    private string MakeBody()
    {
        var isUkrainian = languageState.CurrentLanguage == QuentaAppUILang.uk;
        var (app, device) = (appSettings.appInfo, Host.Device);
        var body = new StringBuilder();
        foreach (var line in new[]
        {
            Line,
            isUkrainian ? "ТЕХНІЧНА ІНФОРМАЦІЯ ДЛЯ СЛУЖБИ ПІДТРИМКИ:" : "TECHNICAL INFORMATION FOR SUPPORT:",
            $" - BUNDLE: {app.AppId};",
            $" - INTERNAL_NAME: {app.BundleIdentifier} ({Host.Version});",
            $" - OS: {device.OperatingSystem}; {device.Model};",
            $" - CPU: {device.Processor};",
            $" - GPU: {Graphics.DeviceName}; GPU_VER: {Graphics.DeviceVersion};",
            $" - RAM: {device.MemoryInMegabytes}; GPU_RAM: {Graphics.DeviceMemoryInMegabytes};",
            $" - ENGINE_VER: {typeof(GameLoop).Assembly.GetName().Version?.ToString(3)};",
            Line,
            isUkrainian ? "ТЕКСТ ПОВІДОМЛЕННЯ:" : "ENTER YOUR MESSAGE:",
            "",
        })
            body.Append(line).Append('\n');
        return body.ToString();
    }
}
