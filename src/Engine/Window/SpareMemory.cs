using System.Globalization;
using System.Runtime.InteropServices;

namespace Vuro.Engine;

/// <summary>
/// What starting, loading and playing leave unused goes back to the system once nothing has happened for a while: the
/// moment at which nobody sees that a frame takes some hundredths of a second longer. Only native memory is kept: a software
/// renderer frees and takes megabytes in every frame, and getting them anew each time costs a third of the frame.
/// </summary>
internal sealed unsafe class SpareMemory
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
        var code = "";
        foreach (var line in File.ReadLines("/proc/self/smaps"))
        {
            // Each range begins with a line "first-last rights offset device file-number path", and its sizes follow.
            if (line.Contains(" r-xp ") && line.Contains('/')) code = line[..line.IndexOf(' ')];
            else if (line.Contains('-')) code = "";
            // Pages that were changed in memory are in no file, and stay.
            if (code == "" || !line.StartsWith("Anonymous:") || !line.EndsWith(" 0 kB")) continue;
            var (first, last) = (code[..code.IndexOf('-')], code[(code.IndexOf('-') + 1)..]);
            var start = nint.Parse(first, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
            advise(start, nint.Parse(last, NumberStyles.HexNumber, CultureInfo.InvariantCulture) - start, NotNeeded);
        }
    }
}
