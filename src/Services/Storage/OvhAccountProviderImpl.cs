using Vuro.ToolKit.AppConfiguration.CommonConfig;
using Vuro.ToolKit.AppConfiguration.Interfaces;
using Vuro.ToolKit.Core.Configuration;

namespace Vuro.ToolKit.StorageServices.Ovh;

/// <summary>The brand's account, unless remote values name another.</summary>
public sealed class OvhAccountProviderImpl(IConfigurationSource source, IAppBrandConfig brand) : IOvhAccountProvider
{
    private readonly IOptions<string> token = new Options<string>(source, Key("ovhToken"), AppCommonConfig.OvhStorageToken);
    private readonly IOptions<bool> useToken = new Options<bool>(source, Key("ovhUseToken"));
    private readonly IOptions<string> account = new Options<string>(source, Key("ovhAcc"), brand.OvhStorageAccount);
    private readonly IOptions<string> url = new Options<string>(source, Key("ovhUrl"), AppCommonConfig.OvhStorageUrl);

    public string Account => account.Value;
    public string PrimaryEndpoint => GetPrimaryEndpoint(Account);
    public string? StorageToken => useToken.Value ? token.Value : null;

    public string GetPrimaryEndpoint(string account) => $"{url.Value}AUTH_{account}/{AppCommonConfig.OvhContainer}";

    private static AnalyticsKey Key(string action) => new KwilAnalyticsKey("ss", action).SetStore();
}
