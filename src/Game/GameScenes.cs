using Vuro.Engine;

namespace Game;

/// <summary>The scenes of the program, in their build order.</summary>
public static class GameScenes
{
    public static void Define() => Scenes.Define(0, "Page", HamsterPage.Build);
}
