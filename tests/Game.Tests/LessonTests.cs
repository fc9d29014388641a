namespace Game.Tests;

public sealed class LessonTests() : LessonTest(showsFrames: false)
{
    /// <summary>What the child sees of each painted part, by its name.</summary>
    private static Dictionary<string, Color32[]> Pictures() => Scenes.All<CharacterBehaviour>().Single().Object.GetComponentsInChildren<PaintableObject>(includeInactive: true)
        .Where(p => p.Sketch is { IsPainted: true }).ToDictionary(p => p.SavePath, p => PixelsOf(p.Sketch!));

    private static Color32[] PixelsOf(UserSketch sketch)
    {
        var copy = PaintableCanvas.MakeRenderTexture(sketch.Width, sketch.Height, sketch.FlattenedTexture);
        var pixels = Read(copy).GetPixels32();
        EngineObject.Destroy(copy);
        return pixels;
    }

    [Fact]
    public void The_finished_hamster_plays_and_is_there_after_a_restart()
    {
        Choose(Fillings, ColorRow(4));
        foreach (var step in new[] { "head", "body", "arm-left arm-right", "leg-left leg-right" })
        {
            WaitFor(step);
            FillAll();
        }
        Until(() => Pictures().Count == 6);
        var painted = Pictures();
        Assert.All(painted.Values, p => Assert.Contains(new Color32(0x3D, 0xBB, 0x7E), p));
        Until(() => IsPlaying);
        Restart();
        Assert.Equal(painted, Pictures());
        AssertNothingWentWrong();
    }

    [Fact]
    public void What_was_being_painted_is_there_after_a_restart()
    {
        Choose(Markers, ColorRow(4));
        Drag(new(300, 450), new(600, 450));
        Restart();
        Assert.Contains(new Color32(0x3D, 0xBB, 0x7E), Assert.Single(Pictures()).Value);
    }

    [Fact]
    public void The_way_home_leaves_nothing_of_an_unfinished_lesson()
    {
        Choose(Fillings, ColorRow(4));
        FillAll();
        WaitFor("body");
        FillAll();
        var left = Paint;
        Tap(Home);
        Tap(Home);
        Until(() => !left.IsAlive);
        WaitFor("head");
        Assert.Empty(Pictures());
        Restart();
        Assert.Empty(Pictures());
        AssertNothingWentWrong();
    }
}
