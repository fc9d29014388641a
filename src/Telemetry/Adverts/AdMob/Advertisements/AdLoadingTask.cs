namespace Vuro.ToolKit.AdvertisementService.AdMob.Advertisements;

/// <summary>Ends when the advert has loaded or failed. Make it after the advert itself listens, so that the advert knows first.</summary>
internal sealed class AdLoadingTask : LoadingTask
{
    private readonly IAdView view;

    public AdLoadingTask(IAdView view)
    {
        this.view = view;
        view.AdLoaded += OnLoaded;
        view.AdFailedToLoad += OnFailed;
    }

    protected override void Cancel()
    {
        StopListening();
        base.Cancel();
    }

    private void OnLoaded() => End(InstructionStatus.Completed);

    private void OnFailed(LoadError error) => End(InstructionStatus.Faulted);

    private void End(InstructionStatus status)
    {
        StopListening();
        Status = status;
    }

    private void StopListening()
    {
        view.AdLoaded -= OnLoaded;
        view.AdFailedToLoad -= OnFailed;
    }
}
