using Vuro.ToolKit.CrossPromotion.Service;
using Vuro.ToolKit.CrossPromotion.Service.Impl;

namespace Game.Tests;

/// <summary>The home screen with icons of other apps, from the store that the content builder makes.</summary>
public abstract class OtherAppsTest : DrawingTest
{
    protected static readonly Vector2 Icon = new(198, 232), PrivacyNote = new(640, 594);

    protected OtherAppsTest(bool showsFrames = true) : base(showsFrames: showsFrames) { }

    protected static PromoIconCopy Shown => Scenes.All<PromoIconCopy>().Single(i => i.Object.IsActiveInHierarchy);

    protected static void Pass(float seconds) => Frames((int)MathF.Ceiling(seconds / 0.05f), 0.05f);

    protected void GoHomeWithIcons()
    {
        ToolKitInstaller.Start(hasAdverts: true);
        GameScenes.Define();
        new SceneObject("Logo").AddComponent<StartPromo>();
        var loader = ServiceContainer.Project!.Resolve<CrossPromoLoader>();
        FramesUntil(() => loader.CountIconsForCurrentLanguage() == 2 && !loader.ArePromosDownloadingForCurrentLanguage());
        Frames(10);
        Scenes.Load(1);
        Pass(2);
        AssertNothingWentWrong();
    }

    protected void AssertNothingWentWrong() =>
        Assert.DoesNotContain(Logged, l => l.Level is EngineLogLevel.Exception or EngineLogLevel.Error);
}
