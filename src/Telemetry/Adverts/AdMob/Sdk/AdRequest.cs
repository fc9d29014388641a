/*
 * Carries the extras of a load, which Request.Build fills with the content rating.
 */
namespace Vuro.ToolKit.AdvertisementService.AdMob.Sdk;

public sealed record AdRequest(IReadOnlyDictionary<string, string> Extras);
