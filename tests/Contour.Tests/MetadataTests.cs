namespace Vuro.ToolKit.LegacyDrawing.Tests;

public sealed class MetadataTests
{
    [Fact]
    public void What_is_written_is_read_again()
    {
        var written = new ContourMetadata
        {
            TotalWeight = 7, TotalCount = 5, AverageRadius = 0.05f,
            RefMap = new ContourRefMap(new([1, 2, ContourRefMap.BIT_NB0 | 3, 0, 0, 0], 3, 2)),
            Points = [new ContourPoint(1, 2, 3)],
            PaintPaths = [new PaintPath([new Vector2(0.5f, 1)], looped: true), new PaintPath()],
        };

        var read = ContourMetadata.FromBytes(written.ToBytes());

        Assert.Equal((7, 5, 0.05f), (read.TotalWeight, read.TotalCount, read.AverageRadius));
        Assert.Equal((3, 2), (read.RefMap!.Width, read.RefMap.Height));
        Assert.Equal(written.RefMap.Pixels, read.RefMap.Pixels);
        Assert.Equal(written.Points, read.Points);
        Assert.Equal(written.PaintPaths[0].Points, read.PaintPaths![0].Points);
        Assert.True(read.PaintPaths[0].looped);
        Assert.Empty(read.PaintPaths[1].Points);
        Assert.Equal(28, new ContourMetadata().ToBytes().Length);
    }

    public static TheoryData<string, byte[]> BrokenFiles => new()
    {
        { "cut off", new ContourMetadata { RefMap = new(new(4, 4)) }.ToBytes()[..30] },
        { "map of gigabytes", Ints(1, 1, 0, 0x7FFFFFFF, 0x7FFFFFFF, 0, 0) },
        { "map whose size overflows", Ints(1, 1, 0, 0x10000, 0x10000, 0, 0) },
        { "fewer than no points", Ints(1, 1, 0, 0, 0, -1, 0) },
        { "more paths than bytes", Ints(1, 1, 0, 0, 0, 0, 1000000) },
        { "nothing", [] },
    };

    [Theory, MemberData(nameof(BrokenFiles))]
    public void A_broken_file_is_told_once_and_counts_as_none(string name, byte[] bytes)
    {
        var before = EngineLog.ErrorCount;
        var info = new ContourDerivativeInfo { MetadataFile = new TextAsset(bytes), SrcPath = name };

        Assert.Null(info.Metadata);
        Assert.Null(info.Metadata);
        Assert.Equal(before + 1, EngineLog.ErrorCount);
    }

    private static byte[] Ints(params int[] values) => [.. values.SelectMany(BitConverter.GetBytes)];
}
