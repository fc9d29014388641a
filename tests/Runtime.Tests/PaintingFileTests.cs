namespace Vuro.ToolKit.Painting.Tests;

public class PaintingFileTests : EngineTest
{
    private static readonly Rect Bounds = new(-10, 5, 40, 30);

    [Theory]
    [InlineData("", "")]
    [InlineData("0 0 0 0 0 0 0 0 0 0", "10")]
    [InlineData("5 0 0 7 0 0 0 9", "0 4 5 0 0 7 3 1 9")]
    [InlineData("1 2", "0 2 1 2")]
    [InlineData("0 1 0 0", "1 3 1 0 0")]
    [InlineData("1 0 0 0", "0 1 1 3")]
    public void Zeros_are_counted_from_three_on(string image, string packed)
    {
        Assert.Equal(Bytes(packed), Encode(Bytes(image)));
        Assert.Equal(Bytes(image), Decode(Bytes(packed), Bytes(image).Length));
    }

    [Fact]
    public void Long_runs_have_long_numbers()
    {
        Assert.Equal([200, 1], Encode(new byte[200]));
        var image = new byte[300_000];
        new Random(1).NextBytes(image.AsSpan(20_000, 200_000));
        Assert.Equal(image, Decode(Encode(image), image.Length));
    }

    [Theory]
    [InlineData("", 4)]
    [InlineData("128", 4)]
    [InlineData("0 3 1 2", 4)]
    [InlineData("0 5 1 2 3 4 5", 4)]
    [InlineData("2 3 1 2 3", 4)]
    [InlineData("255 255 255 255 8", 4)]
    [InlineData("255 255 255 255 255 1", 4)]
    public void Damaged_runs_are_refused(string packed, int size)
    {
        Assert.Throws<FormatException>(() => Decode(Bytes(packed), size));
        Assert.Throws<FormatException>(() => Skip(Bytes(packed), size));
    }

    [Theory]
    [InlineData("9", 4)]
    [InlineData("255 255 255 255 7", 4)]
    public void Zeros_may_run_past_the_end(string packed, int size) => Assert.Equal(new byte[size], Decode(Bytes(packed), size));

    [Theory]
    [InlineData(2)]
    [InlineData(4)]
    public void What_is_written_is_read(int bytesPerPixel)
    {
        var painting = new byte[6 * 3 * bytesPerPixel];
        painting[7] = 200;
        var flattened = painting.ToArray();
        flattened[0] = 9;
        var pattern = new Texture2D(1, 1) { Name = new string('p', 300) };
        var matrix = Matrix4x4.CreateScale(2, 3, 1) * Matrix4x4.CreateTranslation(4, 5, 0) with { M12 = 0.5f };
        CanvasFillingInfo[] fillings =
        [
            new() { Shape = [new(3.7f, 10.2f), new(-4, 70000), new(5, 6)], Color = new(1, 2, 3, 4), Pattern = pattern, Matrix = matrix },
            new() { Color = new(9, 9, 9) },
        ];

        var file = Write(fillings);
        Assert.Equal([0, (byte)bytesPerPixel, 6, 0, 3, 0], file[..6]);
        Assert.Equal([0, 0, 2, 2], file[26..30]);
        file[0] = 9; // no other version is known, but none is refused
        var read = PaintingFile.Read([.. file, 1, 2, 3]);
        Assert.Equal((bytesPerPixel, 6, 3, Bounds, false), (read.BytesPerPixel, read.Width, read.Height, read.Bounds, read.IsUnfinished));
        Assert.Equal(new Color32(51, 102, 0, 255), (Color32)read.AverageColor);
        Assert.Equal(painting, read.Painting!.Unpack());
        Assert.Equal(flattened, read.Flattened!.Unpack());
        Assert.Equal([new(3.5f, 10.5f), new(0.5f, 65535.5f), new(5.5f, 6.5f)], read.Fillings[0].Shape!);
        Assert.Equal((new Color32(1, 2, 3, 4), new string('p', 255)), (read.Fillings[0].Color, read.Fillings[0].PatternName));
        Assert.Equal(matrix, read.Fillings[0].Matrix);
        Assert.Equal((0, "", Matrix4x4.Identity), (read.Fillings[1].Shape!.Count, read.Fillings[1].PatternName, read.Fillings[1].Matrix));

        // Without filled areas both pictures are one.
        var plain = PaintingFile.Read(Write([]));
        Assert.Equal(painting, plain.Flattened!.Unpack());
        Assert.Same(plain.Painting, plain.Flattened);

        byte[] Write(CanvasFillingInfo[] infos) =>
            PaintingFile.Write(bytesPerPixel, 6, 3, Bounds, new Color(0.2f, 0.4f, -1, 2), painting, flattened, infos);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(1, 3)]
    [InlineData(127, 3)]
    [InlineData(16384, 3)]
    public void There_is_room_for_paintings_that_cannot_be_packed(int stretch, int gap)
    {
        var painting = Enumerable.Range(0, 4 * 300 * 300).Select(i => (byte)(i % (stretch + gap) < stretch ? 1 : 0)).ToArray();
        var read = PaintingFile.Read(PaintingFile.Write(4, 300, 300, Bounds, Color.White, painting, painting, [new CanvasFillingInfo()]));
        Assert.Equal(painting, read.Painting!.Unpack());
        Assert.Equal(painting, read.Flattened!.Unpack());
    }

    [Fact]
    public void Every_cut_is_noticed()
    {
        var file = PaintingFile.Write(4, 2, 2, Bounds, Color.White, Enumerable.Range(1, 16).Select(i => (byte)i).ToArray(), new byte[16],
            [new CanvasFillingInfo { Shape = [new(1, 2), new(3, 4)] }]);
        PaintingFile.Read(file);
        for (var length = 0; length < file.Length; length++)
            Assert.Throws<FormatException>(() => PaintingFile.Read(file[..length]));
    }

    [Theory]
    [InlineData(1, 5)] // bytes a pixel that no texture has
    [InlineData(1, 3)]
    [InlineData(1, 0)]
    [InlineData(2, 0)] // no width
    [InlineData(3, 255)] // a width that no texture can have
    [InlineData(17, 192)] // a negative size
    [InlineData(32, 255)] // more areas than there is data
    public void Headers_that_lie_are_refused(int place, byte value)
    {
        var file = PaintingFile.Write(4, 4, 4, Bounds, Color.White, new byte[64], [], []);
        file[place] = value;
        Assert.Throws<FormatException>(() => PaintingFile.Read(file));
    }

    [Fact]
    public void A_small_file_cannot_ask_for_much_memory()
    {
        var file = PaintingFile.Write(4, 16384, 16384, Bounds, Color.White, [], [], []);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Throws<FormatException>(() => PaintingFile.Read(file));
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100_000);
    }

    [Fact]
    public void Damaged_bytes_never_do_more_than_fail()
    {
        var random = new Random(5);
        var painting = new byte[4 * 20 * 20];
        random.NextBytes(painting.AsSpan(300, 500));
        var file = PaintingFile.Write(4, 20, 20, Bounds, Color.White, painting, painting, [new CanvasFillingInfo { Shape = [new(1, 2), new(3, 4)] }]);
        for (var i = 0; i < 3000; i++)
        {
            var damaged = file.ToArray();
            for (var j = 0; j < 3; j++) damaged[random.Next(damaged.Length)] = (byte)random.Next(256);
            try
            {
                PaintingFile.Read(damaged).Flattened?.Unpack();
            }
            catch (FormatException)
            {
            }
        }
    }

    [Fact]
    public void Paintings_of_the_older_engine_are_premultiplied()
    {
        var read = PaintingFile.ReadOldFormat(Old(34952, 200, 100, 0, 128), Bounds);
        Assert.Equal((4, 1, 1, Bounds), (read.BytesPerPixel, read.Width, read.Height, read.Bounds));
        Assert.Equal([100, 50, 0, 128], read.Flattened!.Unpack());
        Assert.Equal(new Color32(1, 2, 3, 4), (Color32)read.AverageColor);
        Assert.Equal([0x88, 0x48], PaintingFile.ReadOldFormat(Old(17476, 0xF8, 0x8F), Bounds).Painting!.Unpack());

        var whole = Old(34952, 1, 2, 3, 4);
        for (var length = 0; length < whole.Length; length++)
            Assert.Throws<FormatException>(() => PaintingFile.ReadOldFormat(whole[..length], Bounds));
        whole[13] = 128; // a negative width
        Assert.Throws<FormatException>(() => PaintingFile.ReadOldFormat(whole, Bounds));

        static byte[] Old(int format, params byte[] pixels) =>
            [64, 0, 0, 0, 1, 0, 0, 0, 5, 0, 6, 0, 1, 0, 1, 0, .. BitConverter.GetBytes(format), .. pixels, 7, 0, 0, 0, 1, 2, 3, 4];
    }

    private static byte[] Bytes(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(byte.Parse)];

    private static byte[] Encode(byte[] image)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        CompactImage.EncodeCompact(writer, image);
        return stream.ToArray();
    }

    private static byte[] Decode(byte[] packed, int size)
    {
        var (offset, image) = (0, new byte[size]);
        image.AsSpan().Fill(77);
        CompactImage.DecodeCompact(packed, ref offset, image);
        Assert.Equal(offset, Skip(packed, size));
        return image;
    }

    private static int Skip(byte[] packed, int size)
    {
        var offset = 0;
        CompactImage.Skip(packed, ref offset, size);
        return offset;
    }
}
