using System.Runtime.InteropServices;

namespace Vuro.Engine;

/// <summary>
/// What starting, loading and playing leave unused goes back to the system once nothing has happened for a while: the
/// moment at which nobody sees that a frame takes some hundredths of a second longer. Until then it is kept: a software
/// renderer frees and takes megabytes in every frame, and getting them anew each time costs a third of the frame.
/// </summary>
internal sealed unsafe class SpareMemory
{
    private const int TrimThreshold = -1, Kept = 64 << 20;

    // Only the GNU library has the two; others look after themselves.
    private readonly delegate* unmanaged<nint, int> trim;
    private bool isGivenBack;

    public SpareMemory()
    {
        if (!NativeLibrary.TryLoad("libc.so.6", out var library)) return;
        if (NativeLibrary.TryGetExport(library, "malloc_trim", out var function)) trim = (delegate* unmanaged<nint, int>)function;
        if (NativeLibrary.TryGetExport(library, "mallopt", out function)) ((delegate* unmanaged<int, int, int>)function)(TrimThreshold, Kept);
    }

    public void GiveBack(bool isQuiet)
    {
        if (isQuiet == isGivenBack) return;
        isGivenBack = isQuiet;
        if (!isQuiet) return;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (trim != null) trim(0);
    }
}
