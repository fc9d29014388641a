namespace Game.Tests;

public sealed class OtherAppsTests : OtherAppsTest
{
    private static readonly Vector2 NextAnimal = new(1214, 646);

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

    [Fact]
    public void Each_way_home_leaves_as_much_behind_as_the_one_before()
    {
        GoHomeWithIcons();
        var before = Scenes.AllObjects().Count();
        for (var i = 0; i < 3; i++)
        {
            Scenes.Load(1);
            Pass(2);
        }
        Assert.Equal(before, Scenes.AllObjects().Count());
        AssertNothingWentWrong();
    }
}
