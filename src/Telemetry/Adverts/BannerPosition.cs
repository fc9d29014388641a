/*
 * Names the places where a banner can stand; an unset value means Top.
 */
namespace Vuro.ToolKit.AdvertisementService.Enums;

public enum BannerPosition { Top = 0, Bottom = 1, TopLeft = 2, TopRight = 3, BottomLeft = 4, BottomRight = 5, Center = 6 }
