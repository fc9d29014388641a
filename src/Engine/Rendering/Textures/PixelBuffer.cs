namespace Vuro.Engine;

/// <summary>
/// Memory for a picture on its way. Arrays of that size lie about until a large collection, and leave holes. These are used again,
/// as memory that is new to the program takes longer to get than a picture to copy, and go back to the system with the scene.
/// </summary>
public sealed unsafe class PixelBuffer : IDisposable
{
    /// <summary>In bytes: a picture of a whole screen.</summary>
    private const int MostSpare = 4 << 20;

    private static readonly List<(nint Start, int Room)> Spare = [];

    private readonly int size, room;
    private nint start;

    /// <summary>What it holds at first is undefined.</summary>
    public PixelBuffer(int size)
    {
        this.size = size;
        lock (Spare)
        {
            var fitting = Spare.FindIndex(spare => spare.Room >= size && spare.Room / 2 <= size);
            if (fitting >= 0)
            {
                (start, room) = Spare[fitting];
                Spare.RemoveAt(fitting);
                return;
            }
        }
        (start, room) = ((nint)NativeMemory.Alloc((nuint)size), size);
    }

    public Span<byte> Bytes => start == 0 ? default : new Span<byte>((void*)start, size);

    /// <summary>To write into it from its start; there is no room for more than its size.</summary>
    public Stream Open() => new UnmanagedMemoryStream((byte*)start, 0, size, FileAccess.ReadWrite);

    /// <summary>Of several threads that do so at the same time, one gives the memory back.</summary>
    public void Dispose()
    {
        var given = Interlocked.Exchange(ref start, 0);
        if (given == 0) return;
        lock (Spare)
        {
            Spare.Add((given, room));
            while (Spare.Sum(static spare => (long)spare.Room) > MostSpare) FreeOldest();
        }
    }

    /// <summary>Gives back what nobody uses at the moment.</summary>
    public static void FreeSpare()
    {
        lock (Spare)
            while (Spare.Count > 0) FreeOldest();
    }

    private static void FreeOldest()
    {
        NativeMemory.Free((void*)Spare[0].Start);
        Spare.RemoveAt(0);
    }
}
