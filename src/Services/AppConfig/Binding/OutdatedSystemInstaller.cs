using Vuro.ToolKit.AppConfiguration.Interfaces;

namespace Vuro.ToolKit.AppConfiguration.Inject;

/// <summary>Hands the brand to its static face.</summary>
public sealed class OutdatedSystemInstaller
{
    public OutdatedSystemInstaller(IAppBrandConfig brandConfig) => AppConfig.Init(brandConfig);
}
