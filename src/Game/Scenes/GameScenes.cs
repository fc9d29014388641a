using Vuro.ToolKit.StandardMenus.ParentalGate;

namespace Game;

/// <summary>The scenes of the program, in their build order.</summary>
public static class GameScenes
{
    public static void Define()
    {
        Layers.Define(GameLayers.Menus, ParentalGateConfig.DefaultLayer);
        CharacterBuilder.RegisterTemplates();
        GateBuilder.RegisterTemplates();
        GrownUpsPageBuilder.RegisterTemplates();
        ExitFormBuilder.RegisterTemplates();
        SmallPanelBuilder.RegisterTemplates();
        HomePopUps.RegisterTemplates();
        GalleryBuilder.RegisterTemplates();
        Scenes.Define(0, "Logo", LogoScene.Build);
        Scenes.Define(1, GameScene.Name, GameScene.Build);
    }
}
