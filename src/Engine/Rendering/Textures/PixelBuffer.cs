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

    private readonly int size;
    private (nint Start, int Room) memory;

    /// <summary>What it holds at first is undefined.</summary>
    public PixelBuffer(int size)
    {
        this.size = size;
        lock (Spare)
        {
            var fitting = Spare.FindIndex(spare => spare.Room >= size && spare.Room / 2 <= size);
            if (fitting >= 0)
            {
                memory = Spare[fitting];
                Spare.RemoveAt(fitting);
                return;
            }
        }
        memory = ((nint)NativeMemory.Alloc((nuint)size), size);
    }

    public Span<byte> Bytes => memory.Start == 0 ? default : new Span<byte>((void*)memory.Start, size);

    /// <summary>To write into it from its start; there is no room for more than its size.</summary>
    public Stream Open() => new UnmanagedMemoryStream((byte*)memory.Start, 0, size, FileAccess.ReadWrite);

    public void Dispose()
    {
        if (memory.Start == 0) return;
        lock (Spare)
        {
            Spare.Add(memory);
            while (Spare.Sum(static spare => (long)spare.Room) > MostSpare) FreeOldest();
        }
        memory = default;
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
