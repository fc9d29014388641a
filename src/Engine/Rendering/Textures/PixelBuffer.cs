namespace Vuro.Engine;

/// <summary>
/// Memory for a picture on its way, transparent black at first. It comes from the system and goes back there at once: arrays of
/// that size lie about until a large collection, and leave holes.
/// </summary>
public sealed unsafe class PixelBuffer(int size) : IDisposable
{
    private void* start = NativeMemory.AllocZeroed((nuint)size);

    public Span<byte> Bytes => start == null ? default : new Span<byte>(start, size);

    public void Dispose()
    {
        NativeMemory.Free(start);
        start = null;
    }
}
