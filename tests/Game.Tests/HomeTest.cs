using static Game.NavigatorModule.NavigatorModuleType;

namespace Game.Tests;

/// <summary>Plays with the real game scene by taps. Places are those of a window of 1280 x 720.</summary>
public abstract class HomeTest : DrawingTest
{
    protected static readonly Vector2 Easel = new(640, 300);

    protected HomeTest()
    {
        ToolKitInstaller.Start();
        GameScenes.Define();
    }

    protected static T The<T>() where T : class => Scenes.All<T>().Single();

    protected static CharacterBehaviour OnEasel =>
        Scenes.AllObjects().Single(o => o.Name == "Animal").GetComponentInChildren<CharacterBehaviour>(includeInactive: true)!;

    protected static NavigatorModule.NavigatorModuleType? Shown =>
        Scenes.All<NavigatorModule>().SingleOrDefault(m => m.Object.IsActiveInHierarchy)?.ModuleType;

    protected static void GoHome()
    {
        Scenes.Load(1);
        Pass(2);
        Assert.Equal(Start, Shown);
    }

    protected static void Pass(float seconds) => Frames((int)MathF.Ceiling(seconds / 0.05f), 0.05f);

    protected void AssertNothingWentWrong() =>
        Assert.DoesNotContain(Logged, l => l.Level is EngineLogLevel.Error or EngineLogLevel.Exception or EngineLogLevel.Assert);
}
