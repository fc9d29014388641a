using Vuro.ToolKit.Core.Configuration.AnalyticsKeys;

namespace Vuro.ToolKit.CrossPromotion.Service.AnalyticsAndSettings;

/// <summary>The remote values about other apps one by one, for games that set them themselves or report them.</summary>
public static class CPRemoteSettingsExtensions
{
    extension(CPRemoteSettings settings)
    {
        public AnalyticsKey IsPayingUserKey => settings.IsPayingUser.Key;
        public AnalyticsKey UseSharedConfigKey => settings.UseSharedConfig.Key;
        public AnalyticsKey ChangeListAlgorithmKey => settings.ChangeListAlgorithm.Key;
        public AnalyticsKey ShiftingValueKey => settings.ShiftingValue.Key;
        public AnalyticsKey BundleRequestDelayKey => settings.BundleRequestDelay.Key;
        public AnalyticsKey ExtendedBundleAnalyticsKey => settings.ExtendedBundleAnalytics.Key;
        public AnalyticsKey ShowBundleStorageKey => settings.ShowBundleStorage.Key;
        public AnalyticsKey DeleteCachedBundlesKey => settings.DeleteCachedBundles.Key;
        public AnalyticsKey LangLoadingDelaysKey => settings.LangLoadingDelays.Key;
        public AnalyticsKey IconAnalyticsKey => settings.IconAnalytics.Key;
        public AnalyticsKey IconAnimationKey => settings.IconAnimation.Key;
        public AnalyticsKey PositionScrollKey => settings.PositionScroll.Key;
        public AnalyticsKey BannerComeBackTimeKey => settings.BannerComeBackTime.Key;
        public AnalyticsKey BannerAnimationKey => settings.BannerAnimation.Key;
        public AnalyticsKey EnableCustomBannerAnalyticsKey => settings.EnableCustomBanner.Key;
        public AnalyticsKey ShowAtSessionKey => settings.ShowAtSession.Key;

        public bool GetIsPayingUserValue() => settings.IsPayingUser.Value;
        public bool GetUseSharedConfigValue() => settings.UseSharedConfig.Value;
        public int GetChangeListAlgorithmValue() => settings.ChangeListAlgorithm.Value;
        public int GetShiftingValue() => settings.ShiftingValue.Value;
        public int GetBundleRequestDelayValue() => settings.BundleRequestDelay.Value;
        public bool GetExtendedBundleAnalyticsValue() => settings.ExtendedBundleAnalytics.Value;
        public string GetShowBundleStorageValue() => settings.ShowBundleStorage.Value;
        public bool GetDeleteCachedBundlesValue() => settings.DeleteCachedBundles.Value;
        public string GetLangLoadingDelaysValue() => settings.LangLoadingDelays.Value;
        public string GetIconAnalyticsValue() => settings.IconAnalytics.Value;
        public string GetIconAnimationValue() => settings.IconAnimation.Value;
        public int GetPositionScrollValue() => settings.PositionScroll.Value;
        public int GetBannerComeBackTimeValue() => settings.BannerComeBackTime.Value;
        public string GetBannerAnimationValue() => settings.BannerAnimation.Value;
        public bool GetEnableCustomBannerAnalyticsValue() => settings.EnableCustomBanner.Value;
        public ShowAtSession GetShowAtSessionValue() => settings.ShowAtSession.Value;
    }
}
