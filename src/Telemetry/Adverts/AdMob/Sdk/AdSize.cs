namespace Vuro.ToolKit.AdvertisementService.AdMob.Sdk;

/// <param name="Width">For adaptive banners, whose height the SDK chooses; -1 is the whole screen.</param>
public readonly record struct AdSize(BannerAdSize Type, int Width = 0);
