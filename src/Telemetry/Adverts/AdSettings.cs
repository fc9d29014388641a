/*
 * Answers the advert code's questions about what is allowed and how often to ask. Nearly all
 * values are read from the options at each access, so a changed option counts at once. Only the
 * number of starts is kept here, and Initialize has to run before it means anything.
 */
using Vuro.ToolKit.AdvertisementService.Models;
using Vuro.ToolKit.Core.Configuration;
using Vuro.ToolKit.Core.Configuration.Analytics.Common;
using Vuro.ToolKit.Preferences.Local;

namespace Vuro.ToolKit.AdvertisementService.Settings;

/// <summary>Joins what the maker has set from afar, the number of starts and the user's age.</summary>
public sealed class AdSettings(
    KwilSomeAnalytics someAnalytics, IOptions<MainSettings> mainSettingsOptions,
    IOptions<AdRestrictions> adRestrictionOptions, IOptions<AdOptionalSettings> adOptionalSettingsOptions) : ICommonAdSettings
{
    /// <summary>Seconds. With none at all an advert would be asked for in every frame.</summary>
    private const float ShortestTimeout = 1;

    private readonly ILog log = LogFactory.CreateFor<AdSettings>(AdKeys.LogTag);
    private int countOfStarts;

    /// <summary>
    /// With CountStart 3 and 2 starts saved, Initialize makes it 3 and adverts are allowed from
    /// this run on.
    /// </summary>
    public bool ReadyToShowAd => countOfStarts >= adOptionalSettingsOptions.Value.CountStart;
    public bool BannerEnable => mainSettingsOptions.Value.Banner;
    public bool InterstitialEnable => mainSettingsOptions.Value.Interstitial;
    public bool RewardEnable => mainSettingsOptions.Value.Reward;
    public IReadOnlyList<string> TestDeviceIds => adOptionalSettingsOptions.Value.TestIds ?? [];
    public bool ForChild => adRestrictionOptions.Value.ForChild;
    public bool ForUnderAge => adRestrictionOptions.Value.ForUnderAge;
    /// <summary>
    /// A setting of 0 gives 1 second, one of 30 stays 30.
    /// </summary>
    public float AdLoadTimeout => Math.Max(ShortestTimeout, adOptionalSettingsOptions.Value.AdLoadTimeout);

    /// <summary>
    /// An age of 0 counts as unknown and leaves the remote rating. Any other age overrides it: 7
    /// gives "G", 8 to 12 give "PG", 13 gives "T". It is the label's name that is returned, not its
    /// number.
    /// </summary>
    public string ContentRating
    {
        get
        {
            var wanted = adRestrictionOptions.Value.ContentRating;
            var age = someAnalytics.UserAge;
            if (age == 0) return wanted;
            var label = (age > 12 ? DigitalContentLabel.T : age >= 8 ? DigitalContentLabel.PG : DigitalContentLabel.G).ToString();
            if (label != wanted) log.Info("User age: {0}, installed DigitalContentLabel: {1}", age, label);
            return label;
        }
    }

    /// <summary>
    /// Each call counts one more start and saves it at once.
    /// </summary>
    public void Initialize()
    {
        countOfStarts = LocalPrefs.GetInt(AdKeys.CountOfStartGame) + 1;
        LocalPrefs.SetInt(AdKeys.CountOfStartGame, countOfStarts);
        LocalPrefs.Save();
    }
}
