/*
 * Builds the SDK request; the content rating is read anew for each load.
 */
namespace Vuro.ToolKit.AdvertisementService.AdMob;

public static class Request
{
    public static AdRequest Build(ICommonAdSettings adSettings) =>
        new(new Dictionary<string, string> { ["max_ad_content_rating"] = adSettings.ContentRating });
}
