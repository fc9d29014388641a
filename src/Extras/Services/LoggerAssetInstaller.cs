using Vuro.ToolKit.Logging.Core.Enums;

namespace Vuro.ToolKit.Logging.Core.Inject;

/// <summary>For games that keep in a settings asset from which level on they log.</summary>
public sealed class LoggerAssetInstaller : SettingsAsset
{
    public LogLevel ReleaseFilterLogLevel = LogLevel.Info;

    public void InstallBindings(ServiceContainer container) => container.DiLogger().BindReleaseFilter(ReleaseFilterLogLevel).BindLogger();
}
