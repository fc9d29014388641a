namespace Vuro.Engine;

/// <summary>
/// Mesa's software renderer frees the lock of a drawing as soon as all its threads have counted themselves done, though the last
/// may not have opened that lock yet. On a busy computer it does so milliseconds later, and then writes into memory that is
/// somebody else's. Here each lock is kept for a while, and taken once more before it goes.
/// </summary>
/// <param name="areKept">Other renderers need none of this.</param>
internal sealed unsafe class GlFences(GlFunctions gl, bool areKept)
{
    /// <summary>So many drawings later the first is long done, and nobody waits for it.</summary>
    private const int Kept = 32;

    private readonly Queue<nint> fences = new(Kept + 1);

    /// <summary>To be called whenever a drawing ends: when the target changes, and after it was sent off or shown.</summary>
    public void Keep()
    {
        if (!areKept) return;
        fences.Enqueue(gl.FenceSync(GlValue.SyncGpuCommandsComplete, 0));
        if (fences.Count <= Kept) return;
        var oldest = fences.Dequeue();
        // Unlike asking whether it is done, this takes the lock.
        gl.WaitSync(oldest, 0, ulong.MaxValue);
        gl.DeleteSync(oldest);
    }
}
