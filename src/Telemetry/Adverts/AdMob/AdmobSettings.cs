using Vuro.ToolKit.Core.Configuration;

namespace Vuro.ToolKit.AdvertisementService.AdMob.Configurations;

/// <summary>Reads the places anew each time: remote values may come late.</summary>
public sealed class AdmobSettings(IOptions<AdmobAdIds> options) : IAdUnitConfiguration
{
    public static readonly AnalyticsKey RemoteAdIds = new AdvertisementAnalyticsKey("admobIds");

    private readonly ILog logger = LogFactory.CreateFor<AdmobSettings>(AdKeys.LogTag);

    public AdmobAdIds ADIds => options.Value;

    public IEnumerable<AdUnitId> InterstitialIds => Usable(ADIds.Interstitial);
    public IEnumerable<AdUnitId> BannerIds => Usable(ADIds.Banner);
    public IEnumerable<AdUnitId> RewardIds => Usable(ADIds.Reward);

    /// <summary>Says so when the places that the maker has registered are not known; those of the program are used then.</summary>
    public void Build()
    {
        _ = ADIds;
        if (options.IsDefaultValue) logger.Error("Remote configs 'AdmobAdIds' not received");
    }

    /// <summary>Remote texts may lack anything.</summary>
    private static IEnumerable<AdUnitId> Usable(AdUnitId[]? units) =>
        (units ?? []).Where(static u => u != null).Select(static u => u.Id != null ? u : new AdUnitId { Rating = u.Rating });
}

/// <summary>The program's places for adverts of AdMob.</summary>
public sealed class AdmobAdIds : AdIds;
