using Vuro.ToolKit.Core.Configuration;
using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;
using Vuro.ToolKit.StandardMenus.ParentalGate.Remotes;

namespace Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;

/// <summary>The gate's settings as developers want to see them.</summary>
public interface IParentalGateDebugSettings : IParentalGateSettings
{
    /// <summary>What is built in.</summary>
    ParentalGateRemoteSettingsModel DefaultValue { get; }

    IOptions<ParentalGateRemoteSettingsModel> RemoteKey { get; }

    /// <summary>What counts: the remote value, or what is built in while there is none.</summary>
    ParentalGateRemoteSettingsModel RemoteValue { get; }

    ParentalGateLogic GetFallbackLogic();

    string GetFallbackDesign();
}
