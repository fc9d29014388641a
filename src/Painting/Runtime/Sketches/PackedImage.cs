namespace Vuro.ToolKit.Painting;

/// <summary>
/// An image as it lies in a file, to be unpacked when somebody wants to see it. It was checked when the file was read.
/// </summary>
/// <param name="Data">The file, or only the image.</param>
/// <param name="Start">Where the image begins in it.</param>
/// <param name="End">Where the image ends.</param>
/// <param name="Size">Bytes of the unpacked image.</param>
public sealed record PackedImage(byte[] Data, int Start, int End, int Size, UserSketchLayerFormat Format)
{
    /// <summary>Plain pixels, which are not copied.</summary>
    public PackedImage(byte[] pixels) : this(pixels, 0, pixels.Length, pixels.Length, UserSketchLayerFormat.Full) { }

    /// <param name="image">As long as <see cref="Size"/>.</param>
    public void Unpack(Span<byte> image)
    {
        var offset = Start;
        if (Format == UserSketchLayerFormat.Full) Data.AsSpan(offset, Size).CopyTo(image);
        else CompactImage.DecodeCompact(Data, ref offset, image);
    }

    public byte[] Unpack()
    {
        var image = GC.AllocateUninitializedArray<byte>(Size);
        Unpack(image);
        return image;
    }

    /// <summary>The same image without the rest of its file.</summary>
    public PackedImage Alone() =>
        End - Start == Data.Length ? this : this with { Data = Data[Start..End], Start = 0, End = End - Start };
}
