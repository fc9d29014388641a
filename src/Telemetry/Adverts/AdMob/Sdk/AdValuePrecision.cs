/*
 * Grades how sure a paid amount is; MobileAd passes on the name, not the number.
 */
namespace Vuro.ToolKit.AdvertisementService.AdMob.Sdk;

public enum AdValuePrecision { Unknown = 0, Estimated = 1, PublisherProvided = 2, Precise = 3 }
