namespace Vuro.ToolKit.CrossPromotion.Service.Impl;

/// <content>What others may know of the gallery, and what a game or a developer may ask of every opening.</content>
public sealed partial class BannerGallery
{
    /// <summary>Takes only so many apps from the front of a list; below 0 all.</summary>
    public int ItemsLimit = -1;

    /// <summary>What is left free at the edges of the safe area.</summary>
    public Margins SafeAreaMargins;

    /// <summary>Lets each icon and banner join only after a random time, as over a slow line; in seconds.</summary>
    public float RandomLoadingDuration;

    /// <summary>Treats every opening as if it had asked for this.</summary>
    public bool ForceSingleBanner, ForceShowAdMode, ForceSendCloseAnalytics;

    private readonly Dictionary<string, double> itemLoadTimes = [];

    /// <summary>The game has no controls for it.</summary>
    public event Action? OnFailedToInitialize;

    public event Action? OnZeroItems;

    /// <summary>After either of the two above.</summary>
    public event Action? OnFailedToOpen;

    public event EventHandler<CrossAdEventArgs>? OnOpened;

    /// <summary>The button on a banner was touched.</summary>
    public event EventHandler<CrossAdEventArgs>? OnItemActivated;

    /// <summary>With the app that was seen last.</summary>
    public event EventHandler<CrossAdEventArgs>? OnClosed;

    /// <summary>An app has joined: its tag, and the gallery's own copies of its icon and its banner.</summary>
    public event Action<string, SceneObject, SceneObject>? OnItemInitialization;

    /// <summary>How far the gallery lies behind the nearest things that the camera sees.</summary>
    public float DepthOffset => 15;

    /// <summary>How deep one unit of the gallery is; the other ways it is one pixel of the picture.</summary>
    public float DepthScale => 1;

    public bool IsInitialized => controls != null;
    public bool IsOpen { get; private set; }

    /// <summary>Of the last opening, like all that follows: who hears of its end may still ask.</summary>
    public QuentaAppUILang Language { get; private set; }

    public string AnalyticsEvent => opening?.AnalyticsEvent ?? "";
    public string StartingTag => opening?.StartingTag ?? "";
    public bool IsSingleBanner => opening?.IsSingleBanner == true;
    public bool IsAd => opening?.ShowAdAlert == true;

    public int ItemsCount => items.Count;
    public int LoadedItemsCount => items.Count(static i => i.IsLoaded);
    public IEnumerable<AppBundleInfo> BundleInfos => items.Select(static i => i.BundleInfo);
    public IEnumerable<AppBundleInfo> LoadedBundleInfos => items.Where(static i => i.IsLoaded).Select(static i => i.BundleInfo);

    private Predicate<string> Admission => field ??= MayJoin;

    private bool MayJoin(string name)
    {
        if (RandomLoadingDuration <= 0) return true;
        if (!itemLoadTimes.TryGetValue(name, out var time)) itemLoadTimes[name] = time = Time.Now + Host.Random.NextDouble() * RandomLoadingDuration;
        return Time.Now >= time;
    }
}
