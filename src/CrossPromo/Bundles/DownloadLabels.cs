/*
 * Turns addresses, response codes and transfer figures into a small set of short labels, so that
 * reports can be grouped by them. A storage address is cut at its account mark: the part before
 * yields the region, the part after yields the account, and if either is missing the whole label
 * is "Unknown". Failures are named by status code where possible and otherwise by the error
 * message, after a check of the network. DownloadSpeed works apart from this, on a size and a time
 * alone. CrossBundleLoader uses both for its events.
 */
using System.Net;
using Vuro.ToolKit.AppConfiguration;

namespace Vuro.ToolKit.CrossPromotion.Utils;

/// <summary>Short labels for servers and failures, for reports.</summary>
public static class CrossStorageUtils
{
    private const string Unknown = "Unknown";
    private const string AccountMark = "AUTH_";
    private const int LongestPart = 5;

    /// <summary>"OVH_(region)_(account)".</summary>
    public static string GetStorageTypeFromUrl(string? url)
    {
        // A null address gives -1, the same as one without the mark.
        var mark = url?.IndexOf(AccountMark, StringComparison.Ordinal) ?? -1;
        if (mark < 0) return Unknown;
        var accountStart = mark + AccountMark.Length;
        // The account ends at the next slash; without one its end is unknown, and so is the label.
        var accountEnd = url!.IndexOf('/', accountStart);
        if (accountEnd < 0) return Unknown;
        // With "storage.gra.cloud." before the mark and the account "12345678" after it, the label
        // is "OVH_gra_12345", unless that account is the app's own.
        var region = ParseOvhStorage(url[..mark]);
        var account = ParseOvhAccount(url[accountStart..accountEnd]);
        return region == "" || account == "" ? Unknown : $"OVH_{region}_{account}";
    }

    /// <summary>Of the store that is asked at present.</summary>
    public static string GetCurrentStorageType(IOvhAccountProvider provider) => GetStorageTypeFromUrl(provider.PrimaryEndpoint);

    /// <summary>The status and a word for it: "404NotFound".</summary>
    public static string ParseErrorFromServerResponse(int statusCode, string errorMessage) =>
        $"{statusCode}{GetFailureReason(statusCode, errorMessage)}";

    /// <summary>Only the word.</summary>
    public static string GetFailureReason(int statusCode, string errorMessage) =>
        Host.IsNetworkReachable ? GetFailureByStatusCode(statusCode, errorMessage) : "NoInternet";

    /// <summary>The word for what a server answered, be there a network by now or not.</summary>
    public static string GetFailureByStatusCode(int statusCode, string errorMessage)
    {
        // These codes have names in HttpStatusCode. One without a name would come back as its
        // number, and the label would read "418418". Codes outside the ranges, 429 among them, are
        // described by the message instead.
        if (statusCode is 100 or 101 or >= 200 and <= 206 or >= 300 and <= 307 or >= 400 and <= 417 or 426 or >= 500 and <= 505)
            return ((HttpStatusCode)statusCode).ToString();
        // The texts are compared exactly, so they must stay the same as those the file loader
        // reports. A code 0 with "Exception message: x" ends as "0Exception".
        return errorMessage switch
        {
            "" => Unknown,
            "Response has empty body" => "EmptyResponceBody",
            _ => errorMessage.Contains("Exception message: ", StringComparison.Ordinal) ? "Exception" : "UnidentifiedError",
        };
    }

    private static string ParseOvhAccount(string account)
    {
        // An empty result makes the caller answer "Unknown".
        if (account.Any(char.IsWhiteSpace)) return "";
        if (account.Length <= LongestPart) return account;
        // Only the app's own account gets a word in full; another is cut to five characters. An
        // account of five or fewer has already been returned as it is.
        if (account != AppConfig.OVHStorageAccount) return account[..LongestPart];
        return PrjSettings.instance.Brand == QuentaAppBrand.BRIXTESSARO ? "Tessaro" : "Vuro";
    }

    private static string ParseOvhStorage(string address)
    {
        if (address.Any(char.IsWhiteSpace)) return "";
        // The region starts after "storage.", or else after the "//" of the address. With neither,
        // the start is the end of the text and the result is empty.
        var start = After("storage.") ?? After("//") ?? address.Length;
        var end = address.IndexOf(".cloud.", start, StringComparison.Ordinal);
        // Whichever comes first ends the region: ".cloud.", the fifth character or the end of the
        // text. "storage.abcdefg.cloud." gives "abcde".
        return address[start..Math.Min(end < 0 ? address.Length : end, Math.Min(start + LongestPart, address.Length))];

        int? After(string text) => address.IndexOf(text, StringComparison.Ordinal) is var at and >= 0 ? at + text.Length : null;
    }
}

/// <summary>Sorts downloads into ranges of speed, for reports.</summary>
internal static class DownloadSpeed
{
    /// <summary>
    /// Must stay in ascending order, because Describe takes the first row whose limit is not
    /// exceeded. Each limit belongs to its own range: exactly 128 is still "&lt;=128 KB/sec".
    /// </summary>
    private static readonly (int KilobytesPerSecond, string Label)[] Ranges =
    [
        (128, "<=128 KB/sec"),
        (256, "(128, 256] KB/sec"),
        (512, "(256, 512] KB/sec"),
        (1024, "(512, 1024] KB/sec"),
        (2048, "(1, 2] MB/sec"),
        (10240, "(2, 10] MB/sec"),
        (51200, "(10, 50] MB/sec"),
        (102400, "(50, 100] MB/sec"),
        (int.MaxValue, ">100 MB/sec"),
    ];

    /// <summary>
    /// Zero and negative values count alike as missing, and are sorted out before the division.
    /// 3145728 bytes in 2 seconds are 1536 KB/sec, hence "(1, 2] MB/sec".
    /// </summary>
    public static string Describe(int bytes, double seconds) => (bytes > 0, seconds > 0) switch
    {
        (true, true) => Ranges.First(r => bytes / 1024.0 / seconds <= r.KilobytesPerSecond).Label,
        (false, true) => "zeroSize",
        (true, false) => "zeroTime",
        (false, false) => "zeroTimeAndSize",
    };
}
