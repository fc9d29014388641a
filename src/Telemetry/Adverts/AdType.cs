/*
 * Names the kinds of advert as separate bits: Banner with Rewarded makes 5.
 */
namespace Vuro.ToolKit.AdvertisementService.Enums;

[Flags]
public enum AdType { None = 0, Banner = 1, Interstitial = 2, Rewarded = 4 }
