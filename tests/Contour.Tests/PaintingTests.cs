using Vuro.ToolKit.Painting;

namespace Vuro.ToolKit.LegacyDrawing.Tests;

public sealed class PaintingTests : PaintingTest
{
    private readonly ContourDrawable part;

    public PaintingTests() => part = RoundPart.Add(size: 160);

    private string SavedFile => part.UserPaintingSavePath(TemporarySaves.SavePath_Final);

    [Fact]
    public void A_stroke_shows_inside_the_part_and_is_kept_when_it_ends_in_the_same_frame()
    {
        Begin();
        Drag(new Vector2(-70, 0.25f), new Vector2(90, 0.25f));
        Frames(2);
        AssertLooksLike("stroke");

        // Straight off, before anybody could measure it.
        part.DrawingEnabled = false;
        Frames(10);
        AssertLooksLike("kept stroke");
        Assert.False(part.IsLiving);

        TemporarySaves.MakeFinal();
        part.ResetDrawable();
        part.ForceLoadUserPainting();
        Frames(1);
        AssertLooksLike("kept stroke");
        Assert.Empty(Logged);

        // The newer engine takes over the paintings of this one.
        var file = PaintingFile.ReadOldFormat(File.ReadAllBytes(SavedFile), Rect.Unit);
        Assert.Equal((Color)Blue, file.AverageColor);
        Assert.Equal((part.PaintingTexture!.Width, part.PaintingTexture.Height), (file.Width, file.Height));
    }

    [Fact]
    public void A_painted_part_is_complete_once_the_child_has_let_go_for_a_while()
    {
        Begin();
        Fill(160);
        FramesUntil(() => part.CompletenessIsCalculated);
        Frames(1);
        Assert.True(part.Completeness > 0.95f, $"{part.Completeness}");
        Assert.False(part.IsComplete);
        Frames(70);
        Assert.True(part.IsComplete);
        Assert.Equal(Blue, part.AverageColor);

        // The right button takes it all away again.
        Fill(160, button: 1);
        FramesUntil(() => part.CompletenessIsCalculated);
        Frames(1);
        Assert.Equal((0, false), (part.Completeness, part.IsComplete));
        Assert.Empty(part.NonemptyTiles!);
    }

    [Fact]
    public void An_untouched_part_leaves_the_painting_from_before()
    {
        Begin();
        Drag(new Vector2(-50, 0), new Vector2(50, 0));
        End();
        TemporarySaves.MakeFinal();
        var before = File.ReadAllBytes(SavedFile);

        part.ResetDrawable();
        Begin();
        End();
        TemporarySaves.MakeFinal();
        Assert.Equal(before, File.ReadAllBytes(SavedFile));
    }

    public static TheoryData<string, byte[]> BrokenFiles => new()
    {
        { "nothing", [] },
        { "tiles without a size", Ints(0, 0) },
        { "fewer than no tiles", Ints(128, -1) },
        { "more tiles than bytes", Ints(128, int.MaxValue) },
        { "picture without a width", Ints(128, 0, 0x00100000, 0x8888) },
        { "picture cut off", Ints(128, 0, 0x00100010, 0x8888, 0, 0) },
    };

    [Theory, MemberData(nameof(BrokenFiles))]
    public void A_file_that_cannot_be_read_counts_as_no_painting(string name, byte[] content)
    {
        SafeFile.Write(SavedFile, content);
        part.ForceLoadUserPainting();
        Assert.False(part.UserPaintingExists, name);
        Assert.Contains("cannot be read", Assert.Single(Logged).Text);
    }

    [Fact]
    public void A_free_canvas_keeps_its_strokes_as_they_are()
    {
        var canvas = AddCanvas();
        Frames(1);
        canvas.DrawingEnabled = true;
        Frames(2);
        Drag(new Vector2(-100, 50), new Vector2(100, -50));
        Frames(1);
        TemporarySaves.MakeFinal();
        var tiles = canvas.painter!.Tiles.ToDictionary(static t => t.Key, static t => t.Value.pixmap!.Pixels.ToArray());
        Assert.NotEmpty(tiles);

        EngineObject.Destroy(canvas.Object);
        canvas = AddCanvas();
        canvas.ForceLoadUserPainting();
        Assert.Equal(tiles.Keys, canvas.painter!.Tiles.Keys);
        Assert.All(tiles, tile => Assert.Equal(tile.Value, canvas.painter.Tiles[tile.Key].pixmap!.Pixels));

        static ContourDrawable AddCanvas() => new SceneObject("Sky").AddComponent<ContourDrawable>();
    }

    private void Begin()
    {
        Frames(2);
        part.DrawingEnabled = true;
        Frames(10);
        Assert.Equal(1, part.FadeAlpha);
    }

    private void End()
    {
        part.DrawingEnabled = false;
        Frames(10);
    }

    private static byte[] Ints(params int[] values) => [.. values.SelectMany(BitConverter.GetBytes)];
}
