namespace Workshop;

/// <summary>The scenes that only developers see.</summary>
public static class WorkshopScenes
{
    /// <summary>Their places in the build order, behind the game's own.</summary>
    private const int FirstIndex = 10;

    /// <summary>A new scene is one more line here.</summary>
    public static readonly IReadOnlyList<WorkshopScene> All =
    [
        new("lessons", "every lesson, as its last picture and from its start", LessonPreviewScene.Build),
        new("animations", "what every animal and item can do, and the scenes that they play", AnimationScene.Build),
        new("sounds", "every sound", SoundScene.Build),
        new("menus", "gates, questions, ratings, buttons and texts, on pages over the home screen", MenuScene.Build),
        new("toolkit", "the older toolkit: a row, languages, anchors, the bundle shell, small components", ToolkitScene.Build),
        new("promo", "the maker's other apps: icons, banners, and the ways to them", PromoScene.Build) { Arguments = ["--adverts"] },
        new("contour", "the older drawing engine: a lesson, and two flowers with all else that it can do", ContourScene.Build),
        new("motion", "things that go along paths, follow, look and hop, led by a script", MotionScene.Build),
        new("replay", "a part to paint on, which is painted again beside it", ReplayScene.Build),
        new("speed", "how quickly the painting engines paint, side by side", PaintingSpeedScene.Build),
    ];

    public static void Define()
    {
        for (var i = 0; i < All.Count; i++) Scenes.Define(FirstIndex + i, All[i].Name, All[i].Build);
    }
}

/// <param name="Name">What --scene and the console call it.</param>
/// <param name="About">A few words for the list of --help.</param>
public sealed record WorkshopScene(string Name, string About, Action Build)
{
    /// <summary>The game's start arguments without which there is little to see.</summary>
    public string[] Arguments { get; init; } = [];
}
