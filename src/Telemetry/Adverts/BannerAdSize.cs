/*
 * Lists banner shapes and size types; Adaptive is 6 in one and 2 in the other, so do not cast
 * between them.
 */
namespace Vuro.ToolKit.AdvertisementService.Enums;

public enum BannerAdSize { Banner = 0, MediumRectangle = 1, IABBanner = 2, Leaderboard = 3, SmartBanner = 4, Fixed = 5, Adaptive = 6 }

public enum AdSizeType { Standard = 0, SmartBanner = 1, Adaptive = 2 }
