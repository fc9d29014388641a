using Vuro.ToolKit.AdvertisementService.AdMob.Extensions;
using Vuro.ToolKit.AdvertisementService.EventHandlers;

namespace Vuro.ToolKit.AdvertisementService.AdMob.Advertisements;

/// <summary>
/// Renews itself while it lives. Analytics hear of each picture once, when it was seen, and of each payment with the next one.
/// </summary>
public sealed class BannerAd : MobileAd, IBannerAd
{
    private readonly IBannerView banner;
    private readonly IBannerEventsHandler bannerEventsHandler;
    private bool isFirstLoad = true;
    private volatile bool isShowing;
    private AdEventArgs? adLoadedArgs;
    private RevenueAdEventArgs? adPaidArgs;

    public BannerAd(
        AdUnitId id, IMobileAds mobileAds, IAdDisplayOptions displayOptions, IAdEventsHandler adEventsHandler, IBannerEventsHandler bannerEventsHandler)
        : this(id, mobileAds.CreateBanner(id.Id, displayOptions.BannerAdSize.ToAdMobAdSize(), displayOptions.BannerPosition.ToAdMobAdPosition()),
            displayOptions, adEventsHandler, bannerEventsHandler) { }

    private BannerAd(
        AdUnitId id, IBannerView banner, IAdDisplayOptions displayOptions, IAdEventsHandler adEventsHandler, IBannerEventsHandler bannerEventsHandler)
        : base(id, banner, adEventsHandler)
    {
        this.banner = banner;
        this.bannerEventsHandler = bannerEventsHandler;
        Position = displayOptions.BannerPosition;
        Size = displayOptions.BannerAdSize.BannerType;
    }

    public BannerAdSize Size { get; }
    public BannerPosition Position { get; }
    public Color BackgroundColor => default;
    public float HeightInPixels => banner.HeightInPixels;
    public float WidthInPixels => banner.WidthInPixels;

    public override void Show()
    {
        isShowing = true;
        SendBannerAdShowingAnalytics();
        bannerEventsHandler.HandleBannerAdShowing(this, CreateAdEventArg());
        base.Show();
    }

    public void Hide()
    {
        isShowing = false;
        bannerEventsHandler.HandleBannerAdHiding(this, CreateAdEventArg());
        banner.Hide();
    }

    public void SetPosition(BannerPosition position) => banner.SetPosition(position.ToAdMobAdPosition());

    public void SetPosition(int x, int y) => banner.SetPosition(x, y);

    /// <summary>Who hears of it still sees the state before.</summary>
    private protected override void BeginLoading()
    {
        ReportStartOfLoad();
        AdEntityState = AdEntityState.Loading;
    }

    private protected override AdEventArgs CreateAdEventArg(string message = "") => new(UnitId.Id, AdMobNetwork.NetworkAlias, UniqueId, message);

    private protected override void OnLoaded()
    {
        // The SDK shows what it has loaded.
        if (!isShowing) banner.Hide();
        SendBannerAdShowingAnalytics();
        UniqueId = Guid.NewGuid().ToString();
        AdEntityState = AdEntityState.Loaded;
        var args = CreateAdEventArg();
        args.TimeFromRequest = isFirstLoad ? StartLoadTime : args.RealtimeSinceStartup;
        adLoadedArgs = args;
        bannerEventsHandler.HandleBannerAdLoaded(this, args);
        isFirstLoad = false;
    }

    private protected override void OnOpening() => bannerEventsHandler.HandleBannerAdClicked(this, CreateAdEventArg());

    private protected override void ReportFailedToLoad(AdEventArgs args) => bannerEventsHandler.HandleBannerAdFailedToLoad(this, args);

    private protected override void ReportPaid(RevenueAdEventArgs args)
    {
        SendBannerAdPaidAnalytics();
        adPaidArgs = args;
        bannerEventsHandler.HandleBannerAdPaid(this, args);
    }

    private protected override void LetGo() => SendBannerAdPaidAnalytics();

    private void SendBannerAdShowingAnalytics()
    {
        if (Interlocked.Exchange(ref adLoadedArgs, null) is { } args) bannerEventsHandler.SendBannerAdShowingAnalytics(this, args);
    }

    private void SendBannerAdPaidAnalytics()
    {
        if (Interlocked.Exchange(ref adPaidArgs, null) is { } args) bannerEventsHandler.SendBannerAdPaidAnalytics(this, args);
    }
}
