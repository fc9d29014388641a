using Vuro.ToolKit.AppConfiguration;

namespace Vuro.ToolKit.StandardMenus;

/// <summary>Leads to the maker's home page.</summary>
public sealed class UrlHomeButton : BaseOpenUrlButton
{
    public override string GetUri() => AppConfig.HomeUrl;
}
