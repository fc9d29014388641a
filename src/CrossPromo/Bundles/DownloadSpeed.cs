/*
 * Divides size by time and looks the result up in a table of upper limits, with separate labels
 * when either figure is not positive.
 */
namespace Vuro.ToolKit.CrossPromotion.Utils;

/// <summary>Sorts downloads into ranges of speed, for reports.</summary>
internal static class DownloadSpeed
{
    /// <summary>
    /// Rows must ascend, as the first limit that fits wins.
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
    /// For example, 1048576 bytes in 4 seconds are 256 KB/sec, which gives "(128, 256] KB/sec".
    /// </summary>
    public static string Describe(int bytes, double seconds) => (bytes > 0, seconds > 0) switch
    {
        (true, true) => Ranges.First(r => bytes / 1024.0 / seconds <= r.KilobytesPerSecond).Label,
        (false, true) => "zeroSize",
        (true, false) => "zeroTime",
        (false, false) => "zeroTimeAndSize",
    };
}
