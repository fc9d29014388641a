/*
 * Supplies the banner's look when RegisterDisplayOptions is given none: adaptive, as wide as the
 * screen and at the bottom. Creating it logs a warning.
 */
namespace Vuro.ToolKit.AdvertisementService.Defaults;

/// <summary>Across the lower edge of the screen.</summary>
public sealed class DefaultAdDisplayOptions : IAdDisplayOptions
{
    public DefaultAdDisplayOptions() =>
        LogFactory.CreateFor<DefaultAdDisplayOptions>().Warning("Remember that you are using default implementation of IAdNetworkSettings");

    /// <summary>
    /// A new object at each read, so changing the returned size has no effect on the next read.
    /// </summary>
    public BannerSize BannerAdSize => new AdaptiveBannerSize();
    public BannerPosition BannerPosition => BannerPosition.Bottom;
    public Color BannerBackgroundColor => default;
}
