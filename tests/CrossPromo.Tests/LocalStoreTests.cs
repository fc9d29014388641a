namespace Vuro.ToolKit.CrossPromotion.Tests;

/// <summary>The made-up apps that the content builder packs.</summary>
public sealed class LocalStoreTests : PromoTest
{
    [Fact]
    public void The_store_has_every_bundle_that_its_catalogue_names()
    {
        var store = Path.Combine(ContentFolder.Path, "../store");
        string Read(string list) => File.ReadAllText(Path.Combine(store, "app-config/release", list));
        Package("svc-dynamic-links/appsidentifiersstate-2", Read("appsidentifiersstate-2.json"));
        Package("svc-cross-promotion/google-crosspromobundles-2", Read("zuna/google-crosspromobundles-2-1.json"));
        Package("svc-cross-promotion/google-crosspromostate-3", Read("zuna/google-crosspromostate-3-1.json"));
        Start();
        var lists = Services.Resolve<CrossPromoConfigProvider>();
        // The apps may not speak all languages of the game.
        var languages = Enum.GetValues<QuentaAppUILang>().Where(l => lists.PromoConfig.GetPromoTagsListForLanguage(l).Any()).ToList();
        Assert.InRange(languages.Count, 17, 99);
        foreach (var language in languages)
        {
            var apps = lists.PromoConfig.GetPromoTagsListForLanguage(language);
            Assert.Equal(["bugs", "rails"], apps.Select(a => a.AppTag));
            foreach (var app in apps)
                foreach (var bundle in new[] { app.GetIconAssetBundleName(language), app.GetBannerAssetBundleName(language) })
                    Assert.True(File.Exists(Path.Combine(store, "app-communication/release", app.AppTag, bundle + ".bundle3d")), bundle);
        }
    }
}
