/*
 * Names how a banner's size is chosen; BannerSize takes Standard unless told otherwise.
 */
namespace Vuro.ToolKit.AdvertisementService.Enums;

public enum AdSizeType { Standard = 0, SmartBanner = 1, Adaptive = 2 }
