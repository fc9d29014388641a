namespace Vuro.ToolKit.Painting.Tests;

public class PackerUtilsTests
{
    [Fact]
    public void Numbers_keep_their_stored_form()
    {
        Assert.Equal("FFFF", Written(writer => writer.WriteUShort01(1)));
        Assert.Equal("80", Written(writer => writer.WriteByte01(0.5f)));
        Assert.Equal("000840", Written(writer => writer.PackUv(new Vector2(0.5f, 0.25f), 0, 1)));
        Assert.Equal("00F0FF", Written(writer => writer.PackUv(new Vector2(float.NaN, 7), 0, 1)));
        var offset = 0;
        Assert.Equal(1, new byte[] { 0xFF, 0xFF }.ReadUShort01(ref offset));
        Assert.Equal(2, offset);
    }

    [Fact]
    public void Texts_keep_the_first_255_characters_and_the_low_byte_of_each()
    {
        var bytes = Convert.FromHexString(Written(writer => writer.WriteString("\u0141" + new string('x', 299))));
        var offset = 0;
        Assert.Equal("A" + new string('x', 254), bytes.ReadString(ref offset));
        Assert.Equal(256, offset);
        Assert.Equal("00", Written(writer => writer.WriteString(null)));
        offset = 0;
        Assert.ThrowsAny<ArgumentException>(() => new byte[] { 9, 65 }.ReadString(ref offset));
    }

    [Fact]
    public void Bit_runs_are_packed_from_the_lowest_bit_and_end_on_a_whole_byte()
    {
        var written = Written(writer =>
        {
            int buffer = 0, size = 0;
            writer.BitWrite(ref buffer, ref size, 5, 3);
            writer.BitWrite(ref buffer, ref size, 127, 7);
            writer.BitFlush(ref buffer, ref size);
            writer.BitWrite(ref buffer, ref size, 0x1FFFF, 17);
            writer.BitFlush(ref buffer, ref size);
        });
        Assert.Equal("FD03FFFF01", written);

        var data = Convert.FromHexString(written);
        int offset = 0, buffer = 0, size = 0;
        Assert.Equal(5, data.BitRead(ref offset, ref buffer, ref size, 3));
        Assert.Equal(0, data.BitRead(ref offset, ref buffer, ref size, 0));
        Assert.Equal(127, data.BitRead(ref offset, ref buffer, ref size, 7));
        PackerUtils.BitFlush(ref buffer, ref size);
        Assert.Equal(0x1FFFF, data.BitRead(ref offset, ref buffer, ref size, 17));
    }

    private static string Written(Action<BinaryWriter> write)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        write(writer);
        return Convert.ToHexString(stream.ToArray());
    }
}
