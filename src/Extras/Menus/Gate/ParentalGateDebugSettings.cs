using Vuro.ToolKit.Core.Configuration;
using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;
using Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;
using Vuro.ToolKit.StandardMenus.ParentalGate.Remotes;

namespace Vuro.ToolKit.StandardMenus.ParentalGate.Settings;

/// <inheritdoc/>
public sealed class ParentalGateDebugSettings(ParentalGateSettings settings) : IParentalGateDebugSettings
{
    public ParentalGateRemoteSettingsModel DefaultValue => RemoteKey.DefaultValue;
    public IOptions<ParentalGateRemoteSettingsModel> RemoteKey => settings.RemoteKey;
    public ParentalGateRemoteSettingsModel RemoteValue => RemoteKey.Value;

    public ParentalGateLogic GetFallbackLogic() => ParentalGateSettings.FallbackLogic;
    public string GetFallbackDesign() => ParentalGateSettings.FallbackDesign;
    public void SetDefaultLogic(string source, ParentalGateLogic logic) => settings.SetDefaultLogic(source, logic);
}

public static class ParentalGateSettingsExtensions
{
    /// <summary>The task that a source gets.</summary>
    public static ParentalGateLogic GetLogic(this ParentalGateSettings settings, ParentalGateSource source) => settings.GetLogic(source.ToString());

    /// <summary>Whether its gate hides all of the program.</summary>
    public static bool GetFullscreen(this ParentalGateSettings settings, ParentalGateSource source) => settings.GetFullscreen(source.ToString());
}
