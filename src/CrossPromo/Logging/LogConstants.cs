namespace Vuro.ToolKit.CrossPromotion.Logger;

/// <summary>The topics under which the classes about other apps log; a filter can silence each.</summary>
public static class LogConstants
{
    public const string CrossPromoBundlesLog = "CrossPromoBundlesLog";
    public const string CrossPromoStateLog = "CrossPromoStateLog";
    public const string LoadingBundlesLog = "LoadingBundlesLog";
    public const string PromoUsageLogAnimation = "PromoUsageLogAnimation";
    public const string AppsCountriesStateLog = "AppsCountriesStateLog";
}
