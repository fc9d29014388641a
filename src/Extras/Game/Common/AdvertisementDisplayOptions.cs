using Vuro.ToolKit.AdvertisementService;
using Vuro.ToolKit.AdvertisementService.Enums;
using Vuro.ToolKit.AdvertisementService.Interfaces;

namespace Game;

/// <summary>How banners look, as an asset of the game.</summary>
public sealed class AdvertisementDisplayOptions : SettingsAsset, IAdDisplayOptions
{
    [Stored] private BannerAdSize adSize;
    [Stored] private BannerPosition firstShowPosition;
    [Stored] private Color bannerBackgroundColor;

    public BannerSize BannerAdSize => adSize;
    public BannerPosition BannerPosition => firstShowPosition;
    public Color BannerBackgroundColor => bannerBackgroundColor;
}
