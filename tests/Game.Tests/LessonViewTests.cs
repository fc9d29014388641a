using Vuro.Drawing.CameraManagement;
using CharacterType = Game.ItemOrCharacterBehaviour.CharacterType;

namespace Game.Tests;

/// <summary>Goes through lessons and looks at each of their steps as the child sees it.</summary>
public sealed class LessonViewTests() : DrawingTest(1280, 720, showsFrames: false)
{
    /// <summary>Of a button's picture, in pixels of the layout.</summary>
    private const float Radius = 50, Grid = 5;

    private static float Pixel => WindowLayout.PixelsPerUnit * WindowLayout.Pixel;

    /// <summary>What the panels leave of the window.</summary>
    private static Rect FreePart => Screen.Width >= Screen.Height ? new Rect(0, 0, Screen.Width - 316 * Pixel, Screen.Height) : Rect.FromMinMax(0, 427 * Pixel, Screen.Width, Screen.Height);

    [Theory]
    [InlineData(CharacterType.Cat, 1280, 720)]
    [InlineData(CharacterType.Turtle, 1280, 720)]
    [InlineData(CharacterType.Dog_Plate, 1280, 720)]
    [InlineData(CharacterType.Caterpillar, 720, 1280)]
    [InlineData(CharacterType.Parrot, 900, 900)]
    [InlineData(CharacterType.Caterpillar_Flower, 1280, 720)]
    [InlineData(CharacterType.Caterpillar_Spiderweb, 900, 900)]
    [InlineData(CharacterType.Caterpillar_Flower, 720, 1280)]
    [InlineData(CharacterType.Caterpillar, 1280, 720)]
    [InlineData(CharacterType.Caterpillar_Spiderweb, 720, 1280)]
    [InlineData(CharacterType.Dog, 720, 1280)]
    [InlineData(CharacterType.Parrot, 720, 1280)]
    [InlineData(CharacterType.Hamster, 2560, 1080)]
    public void The_whole_picture_lies_free_and_looks_at_the_child(CharacterType one, int width, int height)
    {
        Screen.SetSize(width, height);
        Assert.Empty(Follow(one, Check));
    }

    /// <summary>For whoever changes lessons or drawings.</summary>
    [Theory(Explicit = true)]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    [InlineData(600, 1000)]
    [InlineData(1024, 768)]
    [InlineData(1680, 720)]
    [InlineData(900, 900)]
    public void Everything_lies_free_and_looks_at_the_child(int width, int height)
    {
        Screen.SetSize(width, height);
        Assert.Empty(Enum.GetValues<CharacterType>().Where(t => t != CharacterType.Null).SelectMany(t => Follow(t, Check)));
    }

    /// <summary>A half-done picture goes on where it was, and not a little beside.</summary>
    [Fact]
    public void A_step_looks_the_same_whatever_the_animal_was_doing()
    {
        ToolKitInstaller.Start();
        Screen.SetSize(640, 360);
        Assert.Single(new[] { "Idle", "Hop", "Stretch" }.Select(Begin).Distinct());

        static CameraState Begin(string movement)
        {
            Scenes.Define(0, "Draw", () =>
            {
                DrawTestScene.Build(CharacterType.Hamster);
                var animator = Scenes.All<CharacterBehaviour>().Single().Animator;
                animator.Play(movement);
                animator.Evaluate(0.4f);
            });
            Scenes.Load(0);
            Frames(1);
            FramesUntil(() => PaintController.Instance is { CanPaint: true, IsFading: false }, 0.05f);
            return FocusOn.GetInstance()!.SaveCamera();
        }
    }

    /// <summary>A microphone's head is much nearer to the eye than all of it.</summary>
    [Fact]
    public void Lines_to_follow_are_equally_thick_in_every_step()
    {
        var thickest = Follow<int>(CharacterType.Parrot_Microphone, _ => [ThicknessOfDashes()]);
        Assert.Equal(3, thickest.Count);
        // Somewhat more where two dashes meet in a corner.
        Assert.All(thickest, t => Assert.InRange(t, 13, 20));
    }

    private static List<T> Follow<T>(CharacterType one, Func<string, IEnumerable<T>> look)
    {
        ToolKitInstaller.Start();
        var seen = new List<T>();
        Scenes.Define(0, "Draw", () => DrawTestScene.Build(one));
        Scenes.Load(0);
        Frames(1);
        var hasEnded = false;
        Scenes.All<DrawModule>().Single().StartPlay += _ => hasEnded = true;
        for (var step = 1; !hasEnded; step++)
        {
            FramesUntil(() => hasEnded || PaintController.Instance is { CanPaint: true, IsFading: false }, 0.1f);
            if (hasEnded) break;
            seen.AddRange(look($"{one}, step {step}"));
            Assert.True(PreviousNextPaintController.Instance.EndPainting());
            Frames(1);
        }
        return seen;
    }

    /// <summary>In pixels, at the thickest place.</summary>
    private static int ThicknessOfDashes()
    {
        var dashes = PaintController.Instance!.Manager.Paintables.GetCanvas(0)!.SdfOverride!;
        var (pixels, thickest) = (Read(dashes).GetPixels32(), 0);
        for (var y = 0; y < dashes.Height; y++)
            for (var x = 0; x < dashes.Width; x++)
                while (IsInside(x, y, thickest + 1)) thickest++;
        return thickest;

        // Whether a square, and one that stands on its corner, find room there: nearly a circle.
        bool IsInside(int x, int y, int size)
        {
            var (straight, slanted) = (size / 2, size * 7 / 20);
            return IsDash(x - straight, y) && IsDash(x + straight, y) && IsDash(x, y - straight) && IsDash(x, y + straight) &&
                IsDash(x - slanted, y - slanted) && IsDash(x + slanted, y + slanted) && IsDash(x - slanted, y + slanted) && IsDash(x + slanted, y - slanted);
        }

        bool IsDash(int x, int y) => x >= 0 && y >= 0 && x < dashes.Width && y < dashes.Height && pixels[x + y * dashes.Width].A < 128;
    }

    private static IEnumerable<string> Check(string step)
    {
        var camera = PaintController.Instance!.Camera!;
        var figure = PaintController.Instance.Manager.Paintables[0].GetComponentInParent<Figure>()!.Object;
        foreach (var part in figure.GetComponentsInChildren<FigurePart>().Where(p => p.Step > 0 && p.Transform.Find("paper")!.Object.IsActiveInHierarchy))
        {
            var outline = Array.ConvertAll(part.OutlineInWorld, p => OnScreen(camera, new Vector3(p, 0)));
            foreach (var (name, share) in Buttons().Concat(Portrait()).Select(b => (b.Name, ShareOn(outline, b.Place))).Where(b => b.Item2 > 0))
                yield return $"{step}: {name} on {part.Object.Name} {share:P0}";
            if (!outline.All(IsFree)) yield return $"{step}: {part.Object.Name} is not all there";
        }
        foreach (var face in figure.GetComponentsInChildren<Transform>().Where(t => t.Object.Name is "eyes-open" or "mouth-happy"))
        {
            var bounds = SomeUtils.GetObjectRenderersBoundsWithRotation(face.Object);
            if (!IsFree(OnScreen(camera, bounds.Min)) || !IsFree(OnScreen(camera, bounds.Max))) yield return $"{step}: {face.Object.Name} cannot be seen";
        }

        static bool IsFree(Vector2 point) => FreePart.Contains(point);
    }

    private static Vector2 OnScreen(Camera camera, Vector3 place) => camera.WorldToScreen(place).AsVector2();

    private static IEnumerable<(string Name, Vector2 Place)> Buttons()
    {
        var camera = Camera.All.Single(c => c.Object.Name == "UI Camera");
        return Scenes.AllObjects().Where(o => o.Name is "Home" or "Previous" or "Next" && o.IsActiveInHierarchy).Select(o => (o.Name, OnScreen(camera, o.Transform.Position)));
    }

    /// <summary>The panel of the animal that watches, as four buttons in its corners.</summary>
    private static IEnumerable<(string Name, Vector2 Place)> Portrait()
    {
        foreach (var presenter in Scenes.All<CharacterPresenter>(includeInactive: false))
        {
            var (camera, bounds) = (presenter.Object.GetComponentsInChildren<Camera>()[0], SomeUtils.GetObjectRenderersBoundsWithRotation(presenter.Transform.FindBelow("Panel")!.Object));
            var (min, max) = (OnScreen(camera, bounds.Min) + new Vector2(Radius * Pixel), OnScreen(camera, bounds.Max) - new Vector2(Radius * Pixel));
            foreach (var place in new[] { min, max, new(min.X, max.Y), new(max.X, min.Y) }) yield return ("Portrait", place);
        }
    }

    private static float ShareOn(Vector2[] outline, Vector2 button)
    {
        var (hit, all) = (0, 0);
        for (var y = -Radius; y <= Radius; y += Grid)
            for (var x = -Radius; x <= Radius; x += Grid)
            {
                if (x * x + y * y > Radius * Radius) continue;
                all++;
                if (PolygonCollider2D.Contains(outline, button + new Vector2(x, y) * Pixel)) hit++;
            }
        return (float)hit / all;
    }
}
