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
    public void No_button_lies_on_what_is_painted(CharacterType one) => Assert.Empty(Follow(one));

    /// <summary>For whoever changes lessons or drawings.</summary>
    [Fact(Explicit = true)]
    public void No_button_lies_on_anything() => Assert.Empty(Enum.GetValues<CharacterType>().Where(t => t != CharacterType.Null).SelectMany(Follow));

    private static List<string> Follow(CharacterType one)
    {
        ToolKitInstaller.Start();
        var covered = new List<string>();
        Scenes.Define(0, "Draw", () => DrawTestScene.Build(one));
        Scenes.Load(0);
        Frames(1);
        var hasEnded = false;
        Scenes.All<DrawModule>().Single().StartPlay += _ => hasEnded = true;
        for (var step = 1; !hasEnded; step++)
        {
            FramesUntil(() => hasEnded || PaintController.Instance is { CanPaint: true, IsFading: false }, 0.1f);
            if (hasEnded) break;
            covered.AddRange(Measure($"{one}, step {step}"));
            Assert.True(PreviousNextPaintController.Instance.EndPainting());
            Frames(1);
        }
        return covered;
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
