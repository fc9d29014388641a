namespace Vuro.ToolKit.AdvertisementService.EventHandlers;

/// <summary>Is told by a banner what happens to it, on any thread.</summary>
public interface IBannerEventsHandler : IBannerAdEvents
{
    void HandleBannerAdLoaded(object sender, AdEventArgs args);
    void HandleBannerAdFailedToLoad(object sender, AdEventArgs args);
    void HandleBannerAdShowing(object sender, AdEventArgs args);
    void HandleBannerAdHiding(object sender, AdEventArgs args);
    void HandleBannerAdClicked(object sender, AdEventArgs args);
    void HandleBannerAdPaid(object sender, RevenueAdEventArgs args);
    void SendBannerAdShowingAnalytics(object sender, AdEventArgs args);
    void SendBannerAdPaidAnalytics(object sender, RevenueAdEventArgs args);
}

/// <summary>Logs each event and raises it at once, on the caller's thread.</summary>
public sealed class BannerEventsHandler : IBannerEventsHandler
{
    private readonly ILog logger = LogFactory.CreateFor<BannerEventsHandler>(AdKeys.LogTag);

    public event EventHandler<AdEventArgs>? BannerAdLoaded;
    public event EventHandler<AdEventArgs>? BannerAdFailedToLoad;
    public event EventHandler<AdEventArgs>? BannerAdShowing;
    public event EventHandler<AdEventArgs>? BannerAdHiding;
    public event EventHandler<AdEventArgs>? BannerAdClicked;
    public event EventHandler<RevenueAdEventArgs>? BannerAdPaid;
    public event EventHandler<AdEventArgs>? AnalyticsBannerAdShowing;
    public event EventHandler<RevenueAdEventArgs>? AnalyticsBannerAdPaid;

    public void HandleBannerAdLoaded(object sender, AdEventArgs args)
    {
        logger.Debug("[{0}] BannerAd : AdLoaded", args.NetworkName);
        BannerAdLoaded.Raise(sender, args);
    }

    public void HandleBannerAdFailedToLoad(object sender, AdEventArgs args)
    {
        logger.Debug("[{0}] BannerAd : AdFailedToLoad, because {1}", args.NetworkName, args.Message);
        BannerAdFailedToLoad.Raise(sender, args);
    }

    public void HandleBannerAdShowing(object sender, AdEventArgs args)
    {
        logger.Debug("[{0}] BannerAd : BannerAdShowing", args.NetworkName);
        BannerAdShowing.Raise(sender, args);
    }

    public void HandleBannerAdHiding(object sender, AdEventArgs args)
    {
        logger.Debug("[{0}] BannerAd : BannerAdHiding", args.NetworkName);
        BannerAdHiding.Raise(sender, args);
    }

    public void HandleBannerAdClicked(object sender, AdEventArgs args)
    {
        logger.Debug("[{0}] BannerAd : BannerAdClicked", args.NetworkName);
        BannerAdClicked.Raise(sender, args);
    }

    public void HandleBannerAdPaid(object sender, RevenueAdEventArgs args)
    {
        logger.Debug("[{0}] BannerAd : AdPaid", args.NetworkName);
        BannerAdPaid.Raise(sender, args);
    }

    public void SendBannerAdShowingAnalytics(object sender, AdEventArgs args)
    {
        logger.Debug("[{0}] BannerAd : BannerAdShowingAnalytics", args.NetworkName);
        AnalyticsBannerAdShowing.Raise(sender, args);
    }

    public void SendBannerAdPaidAnalytics(object sender, RevenueAdEventArgs args)
    {
        logger.Debug("[{0}] BannerAd : AdPaidAnalytics", args.NetworkName);
        AnalyticsBannerAdPaid.Raise(sender, args);
    }
}
