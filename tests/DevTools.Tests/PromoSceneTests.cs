using Game;
using Vuro.Installers;
using Vuro.ToolKit.ApplicationState;
using Vuro.ToolKit.CrossPromotion.Service;
using Vuro.ToolKit.CrossPromotion.Service.Impl;
using Vuro.ToolKit.StandardMenus;
using Workshop;

namespace Vuro.ToolKit.DevTools.Tests;

public sealed class PromoSceneTests : DrawingTest
{
    private readonly CrossPromoLoader loader;
    private readonly List<string> opened = [];

    public PromoSceneTests() : base(1280, 720, showsFrames: false)
    {
        ToolKitInstaller.Start(hasAdverts: true);
        GameScenes.Define();
        WorkshopScenes.Define();
        loader = ServiceContainer.Project!.Resolve<CrossPromoLoader>();
        Host.OpenAddress = opened.Add;
        Vuro.Engine.Scenes.Load("promo");
        FramesUntil(() => loader.CountIconsForCurrentLanguage() == 2 && !loader.ArePromosDownloadingForCurrentLanguage());
        Frames(10);
    }

    private static int ShownIcons => Vuro.Engine.Scenes.All<PromoIconCopy>().Count();

    private static void Touch(params string[] keys)
    {
        foreach (var key in keys)
        {
            Vuro.Engine.Scenes.All<ButtonWidget>().Single(b => b.Object.Name == key).TriggerTouch();
            Frames(3);
        }
    }

    [Fact]
    public void Each_key_does_what_it_says()
    {
        Touch("Count", "Next", "Next", "Next");
        Assert.Equal(2, ShownIcons);
        Touch("Several copies", "Next", "Next");
        Assert.Equal(4, ShownIcons);
        Touch("Remove");
        Assert.Equal(0, ShownIcons);

        Vuro.Engine.Scenes.Load("promo");
        Frames(10);
        Touch("Link");
        Assert.True(AppState.instance.isShowParentalGate);
        Assert.Empty(opened);
        Vuro.Engine.Scenes.Load("promo");
        Frames(10);
        Touch("Install bugs", "Link");
        Assert.Equal(["android-app://com.vuro.bugs"], opened);

        Touch("Upright", "As an advert");
        Frames(30);
        var gallery = ServiceContainer.Project!.Resolve<BannerGallery>();
        Assert.True(gallery.IsAd && gallery.MainCamera!.Aspect < 0.6f);
        Assert.DoesNotContain(Logged, static l => l.Level >= EngineLogLevel.Error);
    }
}
