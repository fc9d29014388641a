using Vuro.ToolKit.CrossPromotion.Runtime;

namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>An app in one language: its icon and its banner, and how far they have come.</summary>
public sealed class CrossItem(AppBundleInfo bundleInfo, QuentaAppUILang language)
{
    private DownloadState iconState, bannerState;

    public AppBundleInfo BundleInfo { get; set; } = bundleInfo;
    public QuentaAppUILang Language { get; } = language;
    public PromoIconOriginal? Icon { get; set; }
    public PromoBannerOriginal? Banner { get; set; }
    public bool IsDisposed { get; private set; }

    public string AppTag => BundleInfo.AppTag;
    public string IconBundleName => BundleInfo.GetIconAssetBundleName(Language);

    public DownloadState IconState { get => iconState = Check(iconState, Icon); set => iconState = value; }
    public DownloadState BannerState { get => bannerState = Check(bannerState, Banner); set => bannerState = value; }

    /// <summary>Of what is further behind.</summary>
    public DownloadState State => (DownloadState)Math.Min((int)IconState, (int)BannerState);

    public bool IsFinished => State >= DownloadState.Invalid;
    public bool IsReady => State == DownloadState.Succeeded;

    /// <summary>Both are there.</summary>
    public bool IsUsable => Icon.IsAlive() && Banner.IsAlive();

    /// <summary>Gives back what was loaded. What still arrives is to be given back, too.</summary>
    public void Dispose()
    {
        if (Icon.IsAlive()) Icon.Unload();
        if (Banner.IsAlive()) EngineObject.Destroy(Banner.Object);
        IsDisposed = true;
    }

    /// <summary>What was unloaded since has to be loaded again.</summary>
    private static DownloadState Check(DownloadState state, EngineObject? holder) =>
        state == DownloadState.Succeeded && !holder.IsAlive() ? DownloadState.NotStarted : state;
}

/// <summary>From <see cref="Invalid"/> on nothing more is asked for.</summary>
public enum DownloadState { NotStarted = 0, InProgress = 1, Invalid = 2, Failed = 3, Succeeded = 4 }
