using System.Globalization;

namespace Vuro.Engine;

/// <summary>
/// What starting, loading and playing leave unused goes back to the system once nothing has happened for a while: the
/// moment at which nobody sees that a frame takes some hundredths of a second longer. Only native memory is kept: a software
/// renderer frees and takes megabytes in every frame, and getting them anew each time costs a third of the frame.
/// </summary>
public sealed unsafe class SpareMemory
{
    private const int TrimThreshold = -1, Kept = 64 << 20, NotNeeded = 4;

    // Linux has it; other systems look after themselves.
    private readonly delegate* unmanaged<nint, nint, int, int> advise;
    private bool isGivenBack;

    public SpareMemory()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libc.so.6", out var library)) return;
        if (NativeLibrary.TryGetExport(library, "madvise", out var function)) advise = (delegate* unmanaged<nint, nint, int, int>)function;
        if (NativeLibrary.TryGetExport(library, "mallopt", out function)) ((delegate* unmanaged<int, int, int>)function)(TrimThreshold, Kept);
    }

    public void GiveBack(bool isQuiet)
    {
        if (isQuiet == isGivenBack) return;
        isGivenBack = isQuiet;
        if (!isQuiet) return;
        if (advise != null) LetGoOfCode();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    }

    /// <summary>
    /// Most of the libraries' code only serves the start: that of a software renderer's shader compiler alone holds 50 MB. The
    /// system gets its pages back, and reads from the files again what is needed after all.
    /// </summary>
    private void LetGoOfCode()
    {
        foreach (var (start, length) in UnchangedCode(File.ReadLines("/proc/self/smaps"))) advise(start, length, NotNeeded);
    }

    /// <summary>Finds the code that is in memory just as it is in its file. Pages that were changed are nowhere else.</summary>
    /// <param name="ranges">
    /// Each begins with a line "first-last rights offset device file-number path", and its sizes follow; changed pages are
    /// "Anonymous" in memory, and "Swap" once the system has moved them to the disk.
    /// </param>
    public static IEnumerable<(nint Start, nint Length)> UnchangedCode(IEnumerable<string> ranges)
    {
        var code = "";
        foreach (var line in ranges)
        {
            if (line.Contains(" r-xp ") && line.Contains('/')) code = line[..line.IndexOf(' ')];
            else if (line.Contains('-') || line.StartsWith("Anonymous:") && !line.EndsWith(" 0 kB")) code = "";
            if (code == "" || !line.StartsWith("Swap:") || !line.EndsWith(" 0 kB")) continue;
            var (first, last) = (code[..code.IndexOf('-')], code[(code.IndexOf('-') + 1)..]);
            var start = nint.Parse(first, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
            yield return (start, nint.Parse(last, NumberStyles.HexNumber, CultureInfo.InvariantCulture) - start);
        }
    }
}
