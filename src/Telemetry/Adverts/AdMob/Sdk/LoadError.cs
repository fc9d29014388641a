/*
 * Tells why a load failed; MobileAd joins both texts into one message.
 */
namespace Vuro.ToolKit.AdvertisementService.AdMob.Sdk;

public sealed record LoadError(string Text, string ResponseInfo);
