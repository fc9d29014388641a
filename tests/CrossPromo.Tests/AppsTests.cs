using System.Globalization;

namespace Vuro.ToolKit.CrossPromotion.Tests;

/// <summary>Which apps there are, where, and for which version of this one.</summary>
public sealed class AppsTests : PromoTest
{
    [Fact]
    public void An_app_is_found_under_all_its_tags()
    {
        Package("svc-dynamic-links/appsidentifiersstate-2", """
            {"_identifiers": [{"_tag": "zoo", "_currentTag": "zoo2", "_aliases": ["zoo", "", "zoo-old", "farm"], "_googlePackageName": "com.zoo"},
                {"_tag": "farm", "_googlePackageName": "com.farm"}, {"_tag": "farm-paid", "_googlePackageName": "com.farm.paid"},
                {"_tag": "all-bundle", "_googlePackageName": "com.zoo"}, {}, null]}
            """);
        Host.Device = new Device { InstalledApps = new HashSet<string> { "com.zoo", "com.farm.paid" } };
        Start();
        var apps = AppsIdentifiersController.instance;
        Assert.Equal(["zoo2 com.zoo", "zoo com.zoo", "zoo-old com.zoo", "farm com.farm"],
            new[] { "zoo2", "zoo", "zoo-old", "farm" }.Select(t => apps.TryGetAppInfoByTag(t, out var app) ? $"{app.AnalyticsTag} {app.AppId}" : ""));
        Assert.Equal([true, true, true, false, false, false],
            new[] { "zoo", "farm", "farm-paid", "all-bundle", "unknown", "" }.Select(t => apps.IsInstalled(t)));
        Assert.Equal("zoo2", apps.GetAppEntryById("com.zoo")!.CurrentTag);
    }

    [Theory]
    [InlineData("", true, true, true)]
    [InlineData("\"RU\", \"UA\"", false, true, true)]
    [InlineData("\"UN\", \"DE\"", false, true, true)]
    [InlineData("\"UN\", \"RU\"", true, false, true)]
    [InlineData("\"UN\"", false, false, false)]
    [InlineData("\"ru\", \"nowhere\"", false, false, true)]
    public void An_app_is_offered_in_some_countries(string countries, bool inGermany, bool inRussia, bool anywhere)
    {
        var app = JsonRecords.Read<AppCountriesInfo>($$"""{"_tag": "a", "_google": [{{countries}}]}""")!;
        Assert.Equal((inGermany, inRussia, anywhere), (app.IsAvailableInCountry(QuentaAppCountryCode.DE),
            app.IsAvailableInCountry(QuentaAppCountryCode.RU), app.IsAvailableInCountry(QuentaAppCountryCode.UN)));
    }

    [Theory]
    [InlineData("de-DE", QuentaAppCountryCode.DE)]
    [InlineData("de", QuentaAppCountryCode.UN)]
    [InlineData("es-419", QuentaAppCountryCode.UN)]
    [InlineData("en-001", QuentaAppCountryCode.UN)]
    public void The_language_settings_name_a_country_or_none(string culture, QuentaAppCountryCode country)
    {
        Host.Device = Host.Device with { Culture = new CultureInfo(culture) };
        Assert.Equal(country, new DeviceCountry().UserCountry);
    }

    [Theory]
    [InlineData("1.5.0", "1.0.0 2.0.0", "1.0.0")]
    [InlineData("2.0.0", "1.0.0 2.0.0", "2.0.0")]
    [InlineData("3.0.0", "2.0 1.0.0 rubbish", "1.0.0")]
    [InlineData("1.2.3.4567", "1.2.3 1.2.3.4", "1.2.3")]
    [InlineData("1.2.3-beta", "0.0.0 1.0.0", "0.0.0")]
    [InlineData("0.9.0", "1.0.0", null)]
    public void The_newest_pictures_that_this_program_knows_are_taken(string ownVersion, string versions, string? taken)
    {
        Host.Version = ownVersion;
        Package("svc-dynamic-links/appsidentifiersstate-2", Apps);
        Start();
        var app = JsonRecords.Read<AppBundleInfo>($$"""
            {"appTag": "a", "versions": [{{string.Join(',', versions.Split(' ').Select(v =>
                $$"""{"appVersion": "{{v}}", "icoBundleCode": "{{v}}-1", "bannerBundleCode": "5-2", "languages": [101]}"""))}}]}
            """)!;
        Assert.Equal((taken != null, taken != null), (app.ItemIsValid, app.IsLanguageAvailable(QuentaAppUILang.enGB)));
        if (taken == null) return;
        Assert.Equal($"google-prefab-a-ico-{taken}-1-engb", app.GetIconAssetBundleName(QuentaAppUILang.enGB));
        Assert.Equal("google-prefab-a-banner-5-2-engb", app.GetBannerAssetBundleName(QuentaAppUILang.enGB));
    }

    [Theory]
    [InlineData("a", "1-1", "1", true)]
    [InlineData("a", "1-2", "1", true)]
    [InlineData("a", "1-3", "1", false)]
    [InlineData("a", "1", "1", false)]
    [InlineData("a", "1-1", "", false)]
    [InlineData("a", "../../x-1", "1", false)]
    [InlineData("a/../b", "1-1", "1", false)]
    [InlineData("unknown", "1-1", "1", false)]
    [InlineData("zuna", "1-1", "1", false)]
    public void Unusable_entries_of_the_catalogue_are_left_out(string tag, string code, string languages, bool isValid)
    {
        Package("svc-dynamic-links/appsidentifiersstate-2", Apps);
        Start();
        var errors = Logged.Count(l => l.Level == EngineLogLevel.Error);
        var app = JsonRecords.Read<AppBundleInfo>(
            $$"""{"appTag": "{{tag}}", "versions": [{"appVersion": "1.0.0", "icoBundleCode": "{{code}}", "bannerBundleCode": "1-1", "languages": [{{languages}}]}]}""")!;
        Assert.Equal((isValid, isValid), (app.ItemIsValid, app.ItemIsValid));
        Assert.Equal(isValid || tag == "zuna" ? 0 : 1, Logged.Count(l => l.Level == EngineLogLevel.Error) - errors);
    }
}
