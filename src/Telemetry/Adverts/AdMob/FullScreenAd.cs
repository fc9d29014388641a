using Vuro.ToolKit.AdvertisementService.EventHandlers;

namespace Vuro.ToolKit.AdvertisementService.AdMob.Advertisements;

/// <summary>An advert that covers the game for a while.</summary>
public abstract class FullScreenAd : MobileAd
{
    private protected readonly IFullScreenView View;

    private protected FullScreenAd(AdUnitId id, IFullScreenView view, IAdEventsHandler adEventsHandler) : base(id, view, adEventsHandler)
    {
        View = view;
        view.AdClosed += OnClosed;
        view.AdFailedToShow += OnFailedToShow;
        view.AdDidRecordImpression += OnImpression;
        view.UserEarnedReward += OnReward;
    }

    private protected override void LetGo()
    {
        View.AdClosed -= OnClosed;
        View.AdFailedToShow -= OnFailedToShow;
        View.AdDidRecordImpression -= OnImpression;
        View.UserEarnedReward -= OnReward;
    }

    private protected abstract void OnClosed();
    private protected abstract void OnFailedToShow(string reason);
    private protected abstract void OnImpression();
    private protected virtual void OnReward() { }
}
