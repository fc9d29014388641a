using Game;
using Vuro.ToolKit.AppConfiguration;

namespace Workshop;

/// <summary>Every menu of the toolkit over the real home screen, on a few pages, in any language.</summary>
public static class MenuScene
{
    /// <summary>Seen by a camera of its own, before all menus.</summary>
    private const int BarLayer = 12;

    private const Key KeyL = (Key)15, PageUp = (Key)75, PageDown = (Key)78;

    public static void Build()
    {
        StarPanelBuilder.RegisterTemplates();
        RingGateBuilder.RegisterTemplates();
        BandBackgroundBuilder.RegisterTemplates();
        QuestionPage.RegisterTemplates();
        ButtonPage.RegisterTemplates();
        // The game is in no store and has no site yet. With both, all that follows from an answer can be seen.
        AppSettings.instance.appInfo.StorePage = "https://example.org/store?id=zuna";
        PrjSettings.instance.Sites[PrjSettings.instance.Brand] = "example.org";
        GameScene.Build();
        // It flies when a screen opens, and would take a second bar along.
        WorkshopStage.MainCamera.CullingMask &= ~(1 << BarLayer);
        var camera = GameCameras.Add("Tool Camera", 4, CameraClear.Depth, 1 << BarLayer);
        camera.Object.Layer = BarLayer;
        var bar = ToolBar.Add(camera);
        var browser = bar.Object.AddComponent<MenuBrowser>();
        bar.AddButton("‹", PageUp).OnClick.Add(() => browser.Turn(-1));
        bar.AddButton("›", PageDown).OnClick.Add(() => browser.Turn(1));
        bar.AddButton("Language", KeyL).OnClick.Add(browser.ChangeLanguage);
    }
}
