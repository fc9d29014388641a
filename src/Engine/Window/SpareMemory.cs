using System.Runtime.InteropServices;

namespace Vuro.Engine;

/// <summary>
/// What starting, loading and playing leave unused goes back to the system once nothing has happened for a while: the
/// moment at which nobody sees that a frame takes some hundredths of a second longer.
/// </summary>
internal sealed class SpareMemory
{
    private bool isGivenBack;

    public void GiveBack(bool isQuiet)
    {
        if (isQuiet == isGivenBack) return;
        isGivenBack = isQuiet;
        if (!isQuiet) return;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        TrimNativeHeap();
    }

    /// <summary>The GNU library keeps what was freed, and software renderers free much after each change of the scene.</summary>
    private static void TrimNativeHeap()
    {
        if (NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, "malloc_trim", out var trim))
            unsafe
            {
                ((delegate* unmanaged<nint, int>)trim)(0);
            }
    }
}
