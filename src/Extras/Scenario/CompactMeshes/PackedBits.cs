namespace Vuro.ToolKit.SvgComponentsAndCompressor;

/// <summary>Writes numbers of any width one after the other, the lowest bit first.</summary>
public sealed class BitWriter(Stream stream) : IDisposable
{
    private ulong pending;
    private int pendingBits;

    public Stream BaseStream { get; } = stream;

    public void Write(bool bit) => Write(bit ? 1u : 0, 1);

    /// <summary>Writes the lowest bits of the data.</summary>
    public void Write(uint data, int n)
    {
        if (n is < 0 or > 32) throw new ArgumentOutOfRangeException(nameof(n));
        pending |= (data & (1UL << n) - 1) << pendingBits;
        for (pendingBits += n; pendingBits >= 8; pendingBits -= 8)
        {
            BaseStream.WriteByte((byte)pending);
            pending >>= 8;
        }
    }

    /// <summary>Ends at a whole byte.</summary>
    public void Flush()
    {
        if (pendingBits > 0) BaseStream.WriteByte((byte)pending);
        (pending, pendingBits) = (0, 0);
        BaseStream.Flush();
    }

    public void Close()
    {
        Flush();
        BaseStream.Close();
    }

    public void Dispose() => Close();
}
