namespace Vuro.ToolKit.AdvertisementService.Enums;

public enum BannerPosition { Top = 0, Bottom = 1, TopLeft = 2, TopRight = 3, BottomLeft = 4, BottomRight = 5, Center = 6 }

public enum BannerAdSize { Banner = 0, MediumRectangle = 1, IABBanner = 2, Leaderboard = 3, SmartBanner = 4, Fixed = 5, Adaptive = 6 }

public enum AdSizeType { Standard = 0, SmartBanner = 1, Adaptive = 2 }
