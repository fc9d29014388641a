using Vuro.ToolKit.CrossPromotion.Service;
using Vuro.ToolKit.CrossPromotion.Service.Impl;

namespace Game.Tests;

/// <summary>The icons of other apps at home, from the store that the content builder makes.</summary>
public sealed class OtherAppsTests : DrawingTest
{
    private static readonly Vector2 Icon = new(198, 232), NextAnimal = new(1214, 646), PrivacyNote = new(640, 594);

    private static PromoIconCopy Shown => Scenes.All<PromoIconCopy>().Single(i => i.Object.IsActiveInHierarchy);

    private static void Pass(float seconds) => Frames((int)MathF.Ceiling(seconds / 0.05f), 0.05f);

    private void GoHomeWithIcons()
    {
        ToolKitInstaller.Start(hasAdverts: true);
        GameScenes.Define();
        new SceneObject("Logo").AddComponent<StartPromo>();
        var loader = ServiceContainer.Project!.Resolve<CrossPromoLoader>();
        FramesUntil(() => loader.CountIconsForCurrentLanguage() == 2 && !loader.ArePromosDownloadingForCurrentLanguage());
        Frames(10);
        Scenes.Load(1);
        Pass(2);
        Assert.DoesNotContain(Logged, l => l.Level is EngineLogLevel.Exception || l.Level == EngineLogLevel.Error && !l.Text.Contains("AdmobAdIds"));
    }

    [Fact]
    public void Each_turn_of_the_page_brings_another_icon_and_a_touch_asks_a_grown_up()
    {
        GoHomeWithIcons();
        var first = Shown.appTag;
        var picture = Shown.Object.GetComponentsInChildren<MeshRenderer>();
        var place = Child.InWindow(Camera.Main!.WorldToScreen(picture[0].Bounds.Center));
        Assert.InRange(Vector2.Distance(place, Icon), 0, 12);

        Child.Tap(PrivacyNote);
        Pass(1);
        Child.Tap(NextAnimal);
        Pass(2);
        Assert.NotEqual(first, Shown.appTag);
        Child.Tap(NextAnimal);
        Pass(2);
        Assert.Equal(first, Shown.appTag);

        Child.Tap(Icon);
        Pass(1);
        Assert.True(AppState.instance.isShowParentalGate || AppState.instance.isShowCrossPromotion);
    }

    [Fact]
    public void Icons_that_were_here_before_need_no_store()
    {
        GoHomeWithIcons();
        var folder = DataFolder.Path;
        GameLoop.Reset();
        DataFolder.Path = folder;
        Directory.CreateDirectory(Path.Combine(folder, "remote"));
        File.WriteAllText(Path.Combine(folder, "remote", "firebase.json"), """{ "kwil_ss_ovhUrl": "http://127.0.0.1:9/" }""");
        GoHomeWithIcons();
        Assert.NotNull(Shown);
    }

    [Fact]
    public void A_family_sees_and_asks_for_none()
    {
        ToolKitInstaller.Start();
        GameScenes.Define();
        Scenes.Load(1);
        Pass(2);
        Assert.Null(Scenes.All<StartModule>().Single().promo);
        Assert.DoesNotContain(Scenes.AllObjects(), o => o.Name is "Other apps" or "CrossItemLoader");
        Assert.False(Directory.Exists(BundleCache.Folder));
    }
}
