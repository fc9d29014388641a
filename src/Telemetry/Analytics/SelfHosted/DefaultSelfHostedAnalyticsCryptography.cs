using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Vuro.ToolKit.Core.SelfHosted;

/// <summary>Signs with a secret that the game's data hold. Without it there is no such object.</summary>
public sealed class DefaultSelfHostedAnalyticsCryptography : IAnalyticsCryptography
{
    private const string KeyPath = "Analytics/SelfHostedCryptoKey";

    private readonly ILog log = LogFactory.CreateFor<DefaultSelfHostedAnalyticsCryptography>();
    private readonly string secretClientKey;

    public DefaultSelfHostedAnalyticsCryptography()
    {
        try
        {
            var asset = Resources.Load<SelfHostedAnalyticsCryptographyKey>(KeyPath);
            if (asset is not { Key: not "" }) throw new FileNotFoundException("There is no key for the analytics server.", KeyPath);
            secretClientKey = AesOperation.DecryptString(AssetKey, asset.Key);
        }
        catch (Exception e)
        {
            log.Error(e, "selfhosted privete client key configuration exception");
            throw;
        }
    }

    private static string AssetKey => typeof(DefaultSelfHostedAnalyticsCryptography).Assembly
        .GetCustomAttributes<AssemblyMetadataAttribute>().First(static a => a.Key == "AnalyticsAssetKey").Value!;

    /// <summary>All names and values in ordinal order, then the secret; the server does the same.</summary>
    public string CreateChecksum(SortedDictionary<string, string> args)
    {
        var text = new StringBuilder();
        foreach (var (name, value) in args.OrderBy(static a => a.Key, StringComparer.Ordinal)) text.Append(name).Append(value);
        return Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes(text.Append(secretClientKey).ToString())));
    }
}
