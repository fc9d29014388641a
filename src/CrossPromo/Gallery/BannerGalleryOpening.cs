namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>What the gallery is asked to show.</summary>
/// <param name="AnalyticsEvent">The name of the event under which the visit is reported.</param>
/// <param name="BundleInfos">The apps, in their order.</param>
/// <param name="StartingTag">The app in the middle at first; with none it is the first that has arrived.</param>
public sealed record BannerGalleryOpening(string AnalyticsEvent, QuentaAppUILang Language, IReadOnlyList<AppBundleInfo> BundleInfos, string? StartingTag)
{
    /// <summary>Apps that are still being downloaded join as they come.</summary>
    public bool CanAdd { get; init; }

    /// <summary>Only the starting app, without the row of icons.</summary>
    public bool IsSingleBanner { get; init; }

    /// <summary>Says that it is an advert.</summary>
    public bool ShowAdAlert { get; init; }

    public bool SendCloseAnalytics { get; init; }
}

/// <param name="ActualAppTag">The app that it is about; none while there is none to see.</param>
public sealed record CrossAdEventArgs(string? ActualAppTag);
