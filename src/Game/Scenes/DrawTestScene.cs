using CharacterType = Game.ItemOrCharacterBehaviour.CharacterType;

namespace Game;

/// <summary>The drawing screen alone. After the lesson, and on the way home, it begins again.</summary>
public static class DrawTestScene
{
    public static void Build(CharacterType chosen) => TestStage.Build(chosen, static interfaceCamera =>
    {
        var draw = DrawBuilder.Build(interfaceCamera);
        draw.StartHome += static (_, _) => Scenes.Load(Scenes.Active.Name);
        draw.StartPlay += static _ => Scenes.Load(Scenes.Active.Name);
        return draw.Initialize;
    });
}
