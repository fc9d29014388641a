using Vuro.ToolKit.AppConfiguration;

namespace Vuro.ToolKit.StandardMenus;

/// <summary>How the program calls itself in menus.</summary>
public static class BundleInfoBindings
{
    public static string BundleProductName => $"{AppSettings.instance.appInfo.ProductName} {Host.Version}";
}
