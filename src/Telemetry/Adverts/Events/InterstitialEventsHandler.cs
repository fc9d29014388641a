namespace Vuro.ToolKit.AdvertisementService.EventHandlers;

/// <summary>Is told by a full-screen advert what happens to it, on any thread.</summary>
public interface IInterstitialEventsHandler : IInterstitialAdEvents
{
    void HandleInterstitialAdClosed(object sender, AdEventArgs args);
    void HandleInterstitialAdLoaded(object sender, AdEventArgs args);
    void HandleInterstitialAdFailedToLoad(object sender, AdEventArgs args);
    void HandleInterstitialAdOpening(object sender, AdEventArgs args);
    void HandleInterstitialAdDidRecordImpression(object sender, AdEventArgs args);
    void HandleInterstitialAdPaid(object sender, RevenueAdEventArgs args);
    void HandleInterstitialAdClicked(object sender, AdEventArgs args);
}

/// <summary>Logs each event and raises it at once, on the caller's thread.</summary>
public sealed class InterstitialEventsHandler : IInterstitialEventsHandler
{
    private readonly ILog logger = LogFactory.CreateFor<InterstitialEventsHandler>(AdKeys.LogTag);

    public event EventHandler<AdEventArgs>? InterstitialAdClosed;
    public event EventHandler<AdEventArgs>? InterstitialAdLoaded;
    public event EventHandler<AdEventArgs>? InterstitialAdFailedToLoad;
    public event EventHandler<AdEventArgs>? InterstitialAdOpening;
    public event EventHandler<AdEventArgs>? InterstitialAdDidRecordImpression;
    public event EventHandler<RevenueAdEventArgs>? InterstitialAdPaid;
    public event EventHandler<AdEventArgs>? InterstitialAdClicked;

    public void HandleInterstitialAdClosed(object sender, AdEventArgs args)
    {
        logger.Debug("[{0}] InterstitialAd : AdClosed", args.NetworkName);
        InterstitialAdClosed.Raise(sender, args);
    }

    public void HandleInterstitialAdLoaded(object sender, AdEventArgs args)
    {
        logger.Debug("[{0}] InterstitialAd : AdLoaded", args.NetworkName);
        InterstitialAdLoaded.Raise(sender, args);
    }

    public void HandleInterstitialAdFailedToLoad(object sender, AdEventArgs args)
    {
        logger.Debug("[{0}] InterstitialAd : AdFailedToLoad, because {1}", args.NetworkName, args.Message);
        InterstitialAdFailedToLoad.Raise(sender, args);
    }

    public void HandleInterstitialAdOpening(object sender, AdEventArgs args)
    {
        logger.Debug("[{0}] InterstitialAd : AdOpened", args.NetworkName);
        InterstitialAdOpening.Raise(sender, args);
    }

    public void HandleInterstitialAdDidRecordImpression(object sender, AdEventArgs args)
    {
        logger.Debug("[{0}] InterstitialAd : AdDidRecordImpression", args.NetworkName);
        InterstitialAdDidRecordImpression.Raise(sender, args);
    }

    public void HandleInterstitialAdPaid(object sender, RevenueAdEventArgs args)
    {
        logger.Debug("[{0}] InterstitialAd : AdPaid", args.NetworkName);
        InterstitialAdPaid.Raise(sender, args);
    }

    public void HandleInterstitialAdClicked(object sender, AdEventArgs args)
    {
        logger.Debug("[{0}] InterstitialAd : Clicked", args.NetworkName);
        InterstitialAdClicked.Raise(sender, args);
    }
}
