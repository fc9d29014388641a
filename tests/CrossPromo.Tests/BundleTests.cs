namespace Vuro.ToolKit.CrossPromotion.Tests;

/// <summary>How the templates of icons and banners come from a store.</summary>
public sealed class BundleTests : PromoTest
{
    private const string Icon = "google-prefab-a-ico-1-1-en";

    private readonly List<string> answers = [];

    private CrossBundleProvider StartProvider(LoopbackServer server)
    {
        Start(("kwil_ss_ovhUrl", server.Url), ("kwil_ss_ovhAcc", "me"), ("kwil_cp_bundleRequestDelay", "5"));
        return Services.Resolve<CrossBundleProvider>();
    }

    private void Ask(CrossBundleProvider provider, string name, string who) => provider.GetTemplateAsync(name,
        got => answers.Add($"{who} {got.template!.Transform.Children[0].Object.Name}"),
        failed => answers.Add($"{who} {(failed.completed ? "never" : "later")}"));

    private void FramesUntilAnswers(int count) => FramesUntil(() => answers.Count >= count, seconds: 0.1f);

    [Fact]
    public void Everybody_gets_an_object_of_their_own_after_some_trouble()
    {
        Package("svc-dynamic-links/appsidentifiersstate-2", Apps);
        using var server = new LoopbackServer((exchange, number) =>
        {
            if (number == 0) exchange.Response.StatusCode = 500;
            return number == 1 ? "no bundle"u8.ToArray() : Bundle("a");
        });
        var provider = StartProvider(server);
        provider.GetTemplateAsync(Icon, _ => throw new InvalidOperationException("A bad guest."), null);
        Ask(provider, Icon, "first");
        FramesUntilAnswers(1);
        Ask(provider, Icon, "second");
        FramesUntilAnswers(4);
        Ask(provider, Icon, "third");
        FramesUntilAnswers(5);
        Assert.Equal(["first later", "second later", "first CTRL", "second CTRL", "third CTRL"], answers);
        Assert.Equal(Enumerable.Repeat("GET /AUTH_me/E3D/app-communication/release/a/google-prefab-a-ico-1-1-en.bundle3d", 3), server.Asked);
        Assert.Equal((4, new Vector3(-10000, -10000, 10000)), (provider.Transform.Children.Count, provider.Transform.Children[^1].Position));
        Assert.DoesNotContain(Scenes.AllObjects(), o => o.Name.StartsWith("cp_loader"));
    }

    [Theory]
    [InlineData(404)]
    [InlineData(200)]
    public void A_bundle_that_is_missing_or_empty_is_given_up(int status)
    {
        Package("svc-dynamic-links/appsidentifiersstate-2", Apps);
        using var server = new LoopbackServer((exchange, _) =>
        {
            exchange.Response.StatusCode = status;
            return Bundle("other");
        });
        var provider = StartProvider(server);
        Ask(provider, Icon, "first");
        FramesUntilAnswers(1);
        Ask(provider, Icon, "second");
        Assert.Equal(["first never", "second never"], answers);
        Assert.Single(server.Asked);
    }

    [Fact]
    public void What_was_downloaded_under_an_older_tag_is_used_again()
    {
        Package("svc-dynamic-links/appsidentifiersstate-2", """{"_identifiers": [{"_tag": "old", "_currentTag": "a", "_googlePackageName": "x"}]}""");
        using (var server = new LoopbackServer((_, _) => Bundle("old")))
        {
            var provider = StartProvider(server);
            Ask(provider, Icon.Replace("-a-", "-old-"), "first");
            FramesUntilAnswers(1);
        }
        AssetBundle.All.Single().Unload();
        Ask(Services.Resolve<CrossBundleProvider>(), Icon, "second");
        FramesUntilAnswers(2);
        Assert.Equal(["first CTRL", "second CTRL"], answers);
        CachedBundles.Clear();
        Assert.Empty(Directory.GetDirectories(BundleCache.Folder));
    }

    [Fact]
    public void A_copy_that_was_damaged_on_this_device_is_fetched_anew()
    {
        Package("svc-dynamic-links/appsidentifiersstate-2", Apps);
        using var server = new LoopbackServer((_, _) => Bundle("a"));
        Ask(StartProvider(server), Icon, "first");
        FramesUntilAnswers(1);
        AssetBundle.All.Single().Unload();
        var kept = Directory.GetFiles(BundleCache.Folder, "*", SearchOption.AllDirectories).Single();
        var content = File.ReadAllBytes(kept);
        // Within the packed object, so that the archive still opens.
        content[60] ^= 0xFF;
        File.WriteAllBytes(kept, content);

        foreach (var run in new[] { "second", "third" })
        {
            Ask(new SceneObject(run).AddComponent<CrossBundleProvider>(), Icon, run);
            FramesUntilAnswers(run == "second" ? 2 : 3);
            AssetBundle.All.Single().Unload();
        }
        Assert.Equal(["first CTRL", "second CTRL", "third CTRL"], answers);
        Assert.Equal(2, server.Asked.Count);
    }

    [Fact]
    public void A_mark_tells_developers_the_store()
    {
        Package("svc-dynamic-links/appsidentifiersstate-2", Apps);
        Resources.RegisterTemplate("UI/bundleServerMark", static () =>
        {
            var mark = new SceneObject("Mark");
            mark.AddComponent<MeshRenderer>().SharedMaterial = new Material(Shader.Find("Sprites/Default"));
            return mark;
        });
        using var server = new LoopbackServer((_, _) => Bundle("a"));
        Start(("kwil_ss_ovhUrl", server.Url), ("kwil_ss_ovhAcc", "me"), ("test_kwil_cp_showBundleStorage", "x=nothing, OVH_127.0_me = #0F0"));
        PromoTemplateLoadEventArgs? got = null;
        var provider = Services.Resolve<CrossBundleProvider>();
        Assert.Equal(["OVH_127.0_me"], provider.BundleStorageMarkersColors.Keys);
        provider.GetTemplateAsync(Icon, answer => got = answer, null);
        FramesUntil(() => got != null);
        var mark = got!.template!.Transform.Find("(tech)serverMarker")!.Object;
        Assert.Equal((false, new Color(0, 1, 0, 1)), (mark.IsActive, mark.GetComponent<MeshRenderer>()!.SharedMaterial!.Color));
    }
}
