using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Vuro.ToolKit.Core.SelfHosted;

/// <summary>Signs what goes to the maker's analytics server.</summary>
public interface IAnalyticsCryptography
{
    string CreateChecksum(SortedDictionary<string, string> args);
}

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

/// <summary>The secret of this program and the analytics server.</summary>
public sealed class SelfHostedAnalyticsCryptographyKey : SettingsAsset
{
    /// <summary>Written by <see cref="AesOperation.EncryptString"/>.</summary>
    public string Key = "";
}

/// <summary>Keeps texts from being read in passing. The form is fixed by what was encrypted before.</summary>
public static class AesOperation
{
    private static readonly byte[] ZeroVector = new byte[16];

    /// <param name="key">32 letters.</param>
    public static string EncryptString(string key, string plainText)
    {
        using var aes = Make(key);
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(plainText), ZeroVector));
    }

    public static string DecryptString(string key, string cipherText)
    {
        using var aes = Make(key);
        return Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(cipherText), ZeroVector));
    }

    private static Aes Make(string key)
    {
        var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(key);
        return aes;
    }
}
