using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.Core.Configuration;
using Vuro.ToolKit.Core.Configuration.AnalyticsKeys;
using Vuro.ToolKit.Core.Configuration.Inject;
using Vuro.ToolKit.Enums;
using Vuro.ToolKit.Logging.Core;
using Vuro.ToolKit.Logging.Core.Inject;
using Vuro.ToolKit.Logging.Core.Enums;
using Vuro.ToolKit.Utilities.Addresses;

namespace Vuro.ToolKit.Extras.Tests;

/// <summary>What other games may use of settings and logs.</summary>
public sealed class ServiceOfferTests : EngineTest
{
    [Fact]
    public void An_option_from_a_method_is_made_anew_for_everybody()
    {
        using var container = new ServiceContainer();
        var made = 0;
        container.ConfigureFromMethod(_ => new StaticOptions<int>(new KwilAnalyticsKey("a", "b"), ++made));
        container.Start();
        var (first, second) = (container.Resolve<IOptions<int>>(), container.Resolve<IOptions<int>>());
        Assert.Equal((1, 2, false), (first.Value, second.DefaultValue, first.IsDefaultValue));
    }

    [Fact]
    public void Each_brand_has_addresses_of_its_own()
    {
        ToolKitInstaller.Start();
        PrjSettings.instance.Sites[QuentaAppBrand.VURO] = "vuro.example";
        PrjSettings.instance.Sites[QuentaAppBrand.BRIXTESSARO] = "brix.example";
        var other = AppConfig.GetBrandConfig(QuentaAppBrand.BRIXTESSARO);
        Assert.Equal(("https://brix.example/terms-of-use", "https://vuro.example/privacy-policy"), (other.TermsOfUseUrl, AppConfig.PrivacyPolicyUrl));
        Assert.Equal(("", QuentaAppBrand.VURO), (AppConfig.GetBrandConfig(QuentaAppBrand.VUROOU).HomeUrl, AppConfig.CurrentBrand));
    }

    [Fact]
    public void No_store_page_is_shown_inside_the_game()
    {
        ToolKitInstaller.Start();
        Assert.False(AppStoreViewer.ShowAppPage("p"));
        Assert.False(AppStoreViewer.ShowAppPage(5));
        Assert.NotNull(Scenes.Find("_autoGlobal_Singleton/AppStoreViewer"));
    }

    [Fact]
    public void A_settings_asset_says_from_which_level_on_there_is_a_log()
    {
        using var container = new ServiceContainer();
        new LoggerAssetInstaller { ReleaseFilterLogLevel = LogLevel.Error }.InstallBindings(container);
        container.Start();
        var log = LogFactory.CreateFor<ServiceOfferTests>();
        log.Warning("quiet", []);
        log.Error("loud");
        Assert.Contains("loud", Assert.Single(Logged).Text);
    }
}
