using CharacterType = Game.ItemOrCharacterBehaviour.CharacterType;

namespace Game;

/// <summary>The play zone alone, with an animal and items that are painted already. The way home leads into it again.</summary>
public static class PlayTestScene
{
    public static void Build(CharacterType chosen) => TestStage.Build(chosen, static interfaceCamera =>
    {
        var play = PlayZoneBuilder.Build(interfaceCamera);
        play.StartHome += static (_, _) => Scenes.Load(Scenes.Active.Name);
        return args =>
        {
            QuickPainting.Paint(args.Character.Object);
            args.Item?.SaveParent();
            play.Initialize(new PlayModuleTransitionData(args, new PlayModuleData()));
        };
    });
}
