namespace Game.Tests;

/// <summary>What a child sees on the page.</summary>
public sealed class DrawingToolTests() : LessonTest(showsFrames: true)
{
    private static Color ColorAt(Vector2 place)
    {
        var pixel = OnScreen(place);
        return Read().GetPixel((int)pixel.X, (int)pixel.Y);
    }

    private static bool IsAbout(string expected, Vector2 place)
    {
        var color = ColorAt(place);
        return expected switch
        {
            "green" => color.G > color.R + 0.2f && color.G > color.B + 0.1f,
            "red" => color.R > color.G + 0.3f && color.R > color.B + 0.3f,
            _ => color is { R: > 0.95f, G: > 0.95f, B: > 0.95f },
        };
    }

    [Fact]
    public void Every_tool_leaves_its_mark()
    {
        Vector2 cheek = new(300, 450), forehead = new(480, 200), chin = new(480, 520);
        Choose(Markers, ColorRow(4));
        Drag(cheek, cheek + new Vector2(120, 0));
        Assert.True(IsAbout("green", cheek + new Vector2(60, 0)));
        Choose(Eraser);
        Drag(cheek, cheek + new Vector2(120, 0));
        Assert.True(IsAbout("white", cheek + new Vector2(60, 0)));

        Choose(Pencils, ColorRow(7));
        Drag(chin, chin + new Vector2(100, 10));
        Assert.False(IsAbout("white", chin + new Vector2(50, 5)));
        Choose(Patterns, new Vector2(1060, 60));
        Drag(forehead - new Vector2(60, 0), forehead + new Vector2(60, 0));
        Assert.Contains(Enumerable.Range(-50, 100), x => !IsAbout("white", forehead + new Vector2(x, 0)));

        // A sticker follows the finger and stays where it is lifted; the way there stays white.
        Choose(Stickers, new Vector2(1034, 64 + 98 * 6));
        Drag(new Vector2(650, 330), new Vector2(650, 450));
        Assert.NotEmpty(AudioController.Find(Resources.Load<AudioClip>("Sounds/Sticker")));
        Assert.True(IsAbout("red", new Vector2(650, 450)));
        Assert.True(IsAbout("white", new Vector2(650, 330)));
        // Another one is pulled out of the palette.
        Drag(new Vector2(1034, 64 + 98 * 6), new Vector2(720, 500));
        Assert.True(IsAbout("red", new Vector2(720, 500)));

        Choose(Fillings, ColorRow(4));
        Tap(forehead);
        Assert.True(IsAbout("green", cheek));
        WaitFor("body");
        AssertNothingWentWrong();
    }

    /// <summary>Another scene's picture says nothing of its parts' edges.</summary>
    [Fact]
    public void Stickers_stick_on_any_picture_where_there_is_paper()
    {
        foreach (var part in Paint.Manager.Paintables) EngineObject.Destroy(FigurePart.Of(part));
        Choose(Stickers, new Vector2(1034, 64 + 98 * 6));
        var (chin, beside) = (new Vector2(650, 450), new Vector2(900, 300));
        Drag(new Vector2(650, 330), chin);
        Drag(chin, beside);
        Assert.True(IsAbout("red", beside));
        Frames(30);
        Assert.True(IsAbout("red", chin));
        Assert.True(IsAbout("white", beside));
        AssertNothingWentWrong();
    }

    [Fact]
    public void A_part_lies_still_under_the_finger_that_paints_it()
    {
        Choose(Markers, ColorRow(4));
        var (part, corner) = (Paint.Manager.Paintables[0].Transform, new Vector2(300, 590));
        var place = part.Position;
        Press(new Vector2(300, 430), true);
        foreach (var end in new[] { corner, new Vector2(600, 590) })
            for (var i = 1; i <= 20; i++)
            {
                Input.Feed(InputEvent.MouseMove(OnScreen(Vector2.Lerp(end == corner ? new Vector2(300, 430) : corner, end, i / 20f))));
                Frames(1);
                Assert.Equal(place, part.Position);
            }
        Assert.True(IsAbout("green", corner));
    }
}
