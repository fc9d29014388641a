using System.Security.Cryptography;
using System.Text;

namespace Vuro.ToolKit.Core.SelfHosted;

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
