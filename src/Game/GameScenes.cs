namespace Game;

/// <summary>The scenes of the program, in their build order.</summary>
public static class GameScenes
{
    public static void Define()
    {
        CharacterBuilder.RegisterTemplates();
        Scenes.Define(0, "Logo", LogoScene.Build);
        Scenes.Define(1, GameScene.Name, GameScene.Build);
    }
}
