namespace Vuro.ToolKit.Painting.Tests;

/// <summary>
/// A child paints and rubs out, goes to and fro between the steps, and leaves at any moment, on a disk that is full now and then.
/// Whatever happens, the next time it finds what it left. Colours stand for the stripes of a part: "r.gb".
/// </summary>
public sealed class LongHistoryTests : DrawingTest
{
    private const int Size = 220;
    private const string White = "....", Inks = "rgb";

    private readonly List<Part> parts = [.. Enumerable.Range(0, 3).Select(i => new Part("history/" + i))];
    private Random random = new();
    private PaintableManager manager = null!;
    private int unsaved;
    private bool isFull;

    public LongHistoryTests() : base(Size, Size, showsFrames: false) { }

    private sealed class Part(string path)
    {
        public string Path => path;
        public PaintableObject Object { get; set; } = null!;

        /// <summary>What the child would find if the lesson ended now, and what it may find when the program is killed.</summary>
        public string Left { get; set; } = White;

        public HashSet<string> Written { get; set; } = [White];

        /// <summary>The page in this lesson, and the older painting that is kept below it; none where that goes on, or has given way.</summary>
        public string Page { get; set; } = White;

        public string? Below { get; set; }
        public bool IsBegun { get; set; }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_child_finds_what_it_left(int seed)
    {
        random = new Random(seed);
        for (var lesson = 0; lesson < 16; lesson++)
        {
            OpenPicture();
            PlayLesson(isAnew: random.Next(2) == 0);
            var isKilled = Leave();
            OpenPicture();
            foreach (var part in parts)
            {
                var found = Find(part.Object.Sketch!);
                Assert.Contains((seed, lesson, part.Path, found), (isKilled ? part.Written : [part.Left]).Select(left => (seed, lesson, part.Path, left)));
                part.Left = found;
                part.Written.Add(found);
            }
        }
    }

    /// <summary>For whoever changes how paintings are saved.</summary>
    [Fact(Explicit = true)]
    public void A_hundred_children_find_what_they_left()
    {
        for (var seed = 0; seed < 100; seed++)
        {
            using var child = new LongHistoryTests();
            child.A_child_finds_what_it_left(seed);
        }
    }

    private void OpenPicture()
    {
        Scenes.Define(0, "picture", () =>
        {
            manager = PaintedPart.MakeManager();
            foreach (var part in parts)
            {
                part.Object = PaintedPart.Make(Drawings.Template([Drawings.Disc], Drawings.Disc));
                part.Object.SavePathOverride = part.Path;
            }
        });
        Scenes.Load(0);
        Frames(2);
        unsaved = 0;
        PaintableManager.PaintingEnded = _ => unsaved--;
    }

    private void PlayLesson(bool isAnew)
    {
        foreach (var part in parts) (part.Page, part.Below, part.IsBegun) = isAnew ? (White, part.Left, false) : (part.Left, null, false);
        var (step, newest) = (0, 0);
        for (var visits = random.Next(1, 8); visits > 0; visits--)
        {
            var part = parts[step];
            manager.Paintables.Add(part.Object, fadeTime: random.Next(2) * 0.3f, clearCanvas: isAnew && !part.IsBegun);
            manager.Paintables.MarkUnfinished(step == newest);
            manager.Paintables.GetCanvas(0)!.Analyzer.CanProcessFillings = false;
            manager.Paintables.GetCanvas(0)!.Analyzer.RestartAnalysis(force: true);
            part.IsBegun = true;
            unsaved++;
            for (var strokes = random.Next(5); strokes > 0; strokes--) Paint(part, isUnfinished: step == newest);
            if (visits == 1) return;

            if (step == newest && newest < parts.Count - 1 && part.Page != White)
            {
                manager.Paintables.MarkUnfinished(false);
                Note(part, isUnfinished: false);
                part.Below = null;
                newest++;
            }
            manager.Paintables.Remove(0, fadeTime: random.Next(2) * 0.3f);
            FramesUntil(() => manager.Paintables.Count == 0);
            step = random.Next(newest + 1);
        }
    }

    private void Paint(Part part, bool isUnfinished)
    {
        var (stripe, ink) = (random.Next(White.Length), Inks[random.Next(Inks.Length)]);
        var isRubbedOut = random.Next(5) == 0;
        manager.Paintables.GetCanvas(0)!.Paint(canvas => Graphics.Clear(canvas.MainLayer!, isRubbedOut ? default : ColorOf(ink),
            isRubbedOut ? null : new Rect((int)((Middle(stripe) - 0.1f) * canvas.Width), 0, (int)(0.2f * canvas.Width), canvas.Height)));
        part.Page = isRubbedOut ? White : part.Page[..stripe] + ink + part.Page[(stripe + 1)..];
        Note(part, isUnfinished);
        switch (random.Next(12))
        {
            case 0:
                FillDisk(!isFull);
                break;
            case 1:
                GameLoop.SetPaused(true);
                GameLoop.SetPaused(false);
                break;
            case 2 when !isFull:
                WaitUntilWritten();
                break;
            default:
                Frames(random.Next(100));
                break;
        }
    }

    private static void Note(Part part, bool isUnfinished)
    {
        part.Left = part.Below is not { } below ? part.Page
            : part.Page == White ? below
            : isUnfinished ? string.Concat(part.Page.Zip(below, static (above, older) => above == White[0] ? older : above))
            : part.Page;
        part.Written.Add(part.Left);
    }

    private void WaitUntilWritten()
    {
        FramesUntil(() => unsaved == manager.Paintables.Count);
        for (var i = 0; i < 3; i++)
        {
            FramesUntil(() => !manager.Paintables.GetCanvas(0)!.Analyzer.IsAnalyzing);
            Frames(130);
            UserSketch.Store.Finish();
        }
        foreach (var part in parts) part.Written = [part.Left];
    }

    /// <returns>Whether the last strokes may be missing.</returns>
    private bool Leave()
    {
        var way = random.Next(10);
        if (way < 6)
        {
            manager.Paintables.SaveUnfinished();
            UserSketch.Store.KeepLesson();
            Frames(random.Next(60));
            if (way > 0 || isFull) return false;
            UserSketch.DeleteAll();
            foreach (var part in parts) (part.Left, part.Written) = (White, [White]);
            return false;
        }
        var folder = DataFolder.Path;
        var isLost = way >= 8;
        if (!isLost)
        {
            GameLoop.Quit();
            UserSketch.PromoteTemporarySaves();
            // Who closes the program is asked before.
            isLost = UserSketch.Store.IsRefused;
        }
        GameLoop.Reset();
        DataFolder.Path = folder;
        Screen.SetSize(Size, Size);
        UserSketch.PromoteTemporarySaves();
        return isLost;
    }

    /// <summary>Folders stand where new files are to be written.</summary>
    private void FillDisk(bool isFull)
    {
        this.isFull = isFull;
        UserSketch.Store.Finish();
        foreach (var folder in new[] { UserSketch.SavePathTemporary, UserSketch.SavePathFinal })
            foreach (var part in parts)
            {
                var file = Path.Combine(DataFolder.Path, folder, part.Path + UserSketch.SavePathExtension + ".new");
                if (isFull) Directory.CreateDirectory(file);
                else Directory.Delete(file);
            }
    }

    private static string Find(UserSketch sketch)
    {
        if (!sketch.IsPainted) return White;
        var pixels = sketch.FlattenedTexture!.GetColors32();
        return string.Concat(Enumerable.Range(0, White.Length).Select(stripe =>
        {
            var pixel = pixels[sketch.Height / 2 * sketch.Width + (int)(Middle(stripe) * sketch.Width)];
            return Inks.FirstOrDefault(ink => pixel == (Color32)ColorOf(ink), White[0]);
        }));
    }

    private static Color ColorOf(char ink) => new(ink == 'r' ? 1 : 0, ink == 'g' ? 1 : 0, ink == 'b' ? 1 : 0);

    private static float Middle(int stripe) => 0.2f * (stripe + 1);
}
