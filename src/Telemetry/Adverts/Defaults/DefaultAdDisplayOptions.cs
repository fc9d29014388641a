/*
 * Supplies the look of a banner for programs that set none: adaptive, as wide as the screen and at
 * the bottom.
 */
using Vuro.Engine;
using Vuro.ToolKit.AdvertisementService.Enums;
using Vuro.ToolKit.AdvertisementService.Interfaces;

namespace Vuro.ToolKit.AdvertisementService.Defaults;

/// <summary>Across the lower edge of the screen.</summary>
public sealed class DefaultAdDisplayOptions : IAdDisplayOptions
{
    /// <summary>
    /// Made anew at each read, so changes to a returned size are not kept.
    /// </summary>
    public BannerSize BannerAdSize => new AdaptiveBannerSize();
    public BannerPosition BannerPosition => BannerPosition.Bottom;
    public Color BannerBackgroundColor => default;
}
