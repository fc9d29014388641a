using CharacterType = Game.ItemOrCharacterBehaviour.CharacterType;

namespace Game.Tests;

/// <summary>Goes through lessons and looks at each of their steps as the child sees it.</summary>
public sealed class LessonViewTests() : DrawingTest(1280, 720, showsFrames: false)
{
    /// <summary>Of a button's picture, in pixels.</summary>
    private const float Radius = 50, Grid = 5;

    private static readonly (string Name, Vector2 Place)[] Buttons = [("house", new(92, 90)), ("previous", new(98, 626)), ("next", new(854, 622))];

    [Theory]
    [InlineData(CharacterType.Cat)]
    [InlineData(CharacterType.Turtle)]
    [InlineData(CharacterType.Dog_Plate)]
    public void No_button_lies_on_what_is_painted(CharacterType one) => Assert.Empty(Follow(one, Measure));

    /// <summary>For whoever changes lessons or drawings.</summary>
    [Fact(Explicit = true)]
    public void No_button_lies_on_anything() => Assert.Empty(Enum.GetValues<CharacterType>().Where(t => t != CharacterType.Null).SelectMany(t => Follow(t, Measure)));

    /// <summary>The bow is much nearer to the eye than its bone.</summary>
    [Fact]
    public void Lines_to_follow_are_equally_thick_in_every_step()
    {
        var thickest = Follow<int>(CharacterType.Dog_Bone, _ => [ThicknessOfDashes()]);
        Assert.Equal(2, thickest.Count);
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

    private static IEnumerable<string> Measure(string step)
    {
        var camera = PaintController.Instance!.Camera!;
        var parts = Scenes.All<FigurePart>().Where(p => p.Step > 0 && p.Transform.Find("paper")!.Object.IsActiveInHierarchy && p.Object.GetComponentInParent<DrawModule>() != null);
        foreach (var part in parts)
        {
            var outline = Array.ConvertAll(part.OutlineInWorld, p => Child.InWindow(camera.WorldToScreen(new Vector3(p, 0))));
            foreach (var (name, place) in Buttons)
            {
                var (hit, all) = (0, 0);
                for (var y = -Radius; y <= Radius; y += Grid)
                    for (var x = -Radius; x <= Radius; x += Grid)
                    {
                        if (x * x + y * y > Radius * Radius) continue;
                        all++;
                        if (PolygonCollider2D.Contains(outline, place + new Vector2(x, y))) hit++;
                    }
                if (hit > 0) yield return $"{step}: {name} on {part.Object.Name} {100 * hit / all} %";
            }
        }
    }
}
