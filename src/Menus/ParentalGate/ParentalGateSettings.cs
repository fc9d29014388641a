using Vuro.ToolKit.Core.Configuration;
using Vuro.ToolKit.Core.Configuration.AnalyticsKeys;
using Vuro.ToolKit.Core.Engine;
using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;
using Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;
using Vuro.ToolKit.StandardMenus.ParentalGate.Remotes;

namespace Vuro.ToolKit.StandardMenus.ParentalGate.Settings;

/// <summary>Decides which task a gate shows and how many answers it takes.</summary>
public sealed class ParentalGateSettings : IParentalGateSettings
{
    public const ParentalGateLogic FallbackLogic = ParentalGateLogic.Sum;
    public const string FallbackDesign = "";

    private const int LeastSum = 3;

    private readonly ParentalGateRemoteSettingsModel defaults = ParentalGateRemoteSettingsModel.MakeDefault();

    public ParentalGateSettings(IConfigurationSource source, IServiceStateChangeToken<bool> remoteState)
    {
        RemoteKey = new(source, new KwilAnalyticsKey("sk", "parentalGate").SetStore(), defaults);
        // Read as soon as it is there, and not while a grown-up waits.
        remoteState.Subscribe((_, _) => _ = RemoteKey.Value);
    }

    /// <summary>What a remote value says, or else what is built in.</summary>
    public Options<ParentalGateRemoteSettingsModel> RemoteKey { get; }

    public void SetDefaultLogic(string source, ParentalGateLogic logic) =>
        defaults.SourceType![source] = new(logic, defaults.SourceType[source].Fullscreen);

    public ParentalGateLogic GetLogic(string source) =>
        Find(RemoteKey.Value, source)?.Type is { } logic and not ParentalGateLogic.None ? logic : Find(defaults, source)?.Type ?? ParentalGateLogic.None;

    public bool GetFullscreen(string source) => Find(RemoteKey.Value, source) is { Fullscreen: true };

    public string GetDesign(ParentalGateLogic logic) =>
        RemoteKey.Value.MenuType?.GetValueOrDefault(logic) is { Length: > 0 } design ? design : defaults.MenuType!.GetValueOrDefault(logic, FallbackDesign);

    public int GetMaxCount() => RemoteKey.Value.MaxCount is { } count and >= 1 ? count : defaults.MaxCount!.Value;

    public int GetSumMaxValue() => RemoteKey.Value.SumMaxValue is { } sum and >= LeastSum ? sum : defaults.SumMaxValue!.Value;

    private static ParentalGateSourceTypeModel? Find(ParentalGateRemoteSettingsModel settings, string source) =>
        settings.SourceType is not { } table ? null
        : table.GetValueOrDefault(source) ?? table.GetValueOrDefault(nameof(ParentalGateSource.Default));
}
