/*
 * Ties one advert to its SDK view and turns the view's events into reports for the handler. The
 * constructor subscribes, Load asks the SDK and hands back a task to wait on, and the abstract
 * methods let each kind of advert give its own answer. SDK events may come on another thread, so
 * the state is volatile. A failed load destroys the advert, so a further attempt needs a new
 * object.
 */
using Vuro.ToolKit.AdvertisementService.EventHandlers;

namespace Vuro.ToolKit.AdvertisementService.AdMob.Advertisements;

/// <summary>What all kinds of adverts do alike with their part of the SDK.</summary>
public abstract class MobileAd : IAd
{
    private readonly IAdView view;
    private readonly IAdEventsHandler adEventsHandler;
    private volatile AdEntityState state = AdEntityState.Created;

    private protected MobileAd(AdUnitId id, IAdView view, IAdEventsHandler adEventsHandler)
    {
        UnitId = id;
        this.view = view;
        this.adEventsHandler = adEventsHandler;
        view.AdLoaded += OnLoaded;
        view.AdFailedToLoad += OnFailedToLoad;
        view.AdOpening += OnOpening;
        view.AdPaid += OnPaid;
    }

    public AdUnitId UnitId { get; }
    public string UniqueId { get; private protected set; } = Guid.NewGuid().ToString();
    public AdEntityState AdEntityState { get => state; private protected set => state = value; }

    /// <summary>UTC ticks of the request; 0 before it.</summary>
    private protected long StartLoadTime { get; private set; }

    /// <summary>
    /// The outcome reaches the caller through the task and the handler through a report. With a
    /// blank unit id the SDK is not asked: the failure is reported, the task is Faulted at once and
    /// the advert is destroyed.
    /// </summary>
    public LoadingTask Load(ICommonAdSettings adSettings)
    {
        BeginLoading();
        // Made before view.Load, so that an answer that comes at once is not missed.
        var task = new AdLoadingTask(view);
        if (string.IsNullOrWhiteSpace(UnitId.Id))
        {
            ReportFailedToLoad(CreateAdEventArg("AdUnitId IsNullOrWhiteSpace"));
            task.Status = InstructionStatus.Faulted;
            Destroy();
            return task;
        }
        // Set after BeginLoading, so the start report of a first load carries the time 0.
        StartLoadTime = Time.Clock.GetUtcNow().Ticks;
        view.Load(Request.Build(adSettings));
        return task;
    }

    public virtual void Show() => view.Show();

    public void Dispose() => Destroy();

    /// <summary>Does nothing the second time.</summary>
    public void Destroy()
    {
        if (AdEntityState == AdEntityState.Destroyed) return;
        // Set before the rest, so that a Destroy called again from LetGo or by the view returns at
        // once.
        AdEntityState = AdEntityState.Destroyed;
        view.AdLoaded -= OnLoaded;
        view.AdFailedToLoad -= OnFailedToLoad;
        view.AdOpening -= OnOpening;
        view.AdPaid -= OnPaid;
        LetGo();
        view.Destroy();
    }

    public override string ToString() => $"{GetType().Name} with id: {UnitId.Id}; mediation: {view.MediationAdapterClassName}";

    private protected virtual void BeginLoading()
    {
        AdEntityState = AdEntityState.Loading;
        ReportStartOfLoad();
    }

    private protected void ReportStartOfLoad() => adEventsHandler.OnStartLoad(this, CreateAdEventArg());

    private protected virtual AdEventArgs CreateAdEventArg(string message = "") =>
        new(UnitId.Id, AdMobNetwork.NetworkAlias, UniqueId, message) { TimeFromRequest = StartLoadTime };

    /// <summary>The last thing before the SDK's part is destroyed.</summary>
    private protected virtual void LetGo() { }

    private protected abstract void OnLoaded();
    private protected abstract void OnOpening();
    private protected abstract void ReportFailedToLoad(AdEventArgs args);
    private protected abstract void ReportPaid(RevenueAdEventArgs args);

    private void OnFailedToLoad(LoadError error)
    {
        var args = CreateAdEventArg($"Load error string: {error.Text}\nResponse info: {error.ResponseInfo}");
        // Keeps the time right even where an override of CreateAdEventArg leaves it out.
        args.TimeFromRequest = StartLoadTime;
        ReportFailedToLoad(args);
        Destroy();
    }

    /// <summary>
    /// Revenue stays in millionths: a Value of 1500000 is passed on as 1500000 and means 1.5 of the
    /// currency.
    /// </summary>
    private void OnPaid(AdValue value) => ReportPaid(new RevenueAdEventArgs(UnitId.Id, AdMobNetwork.NetworkAlias, UniqueId, "")
    {
        Revenue = value.Value,
        CurrencyCode = value.CurrencyCode,
        Precision = value.Precision.ToString(),
    });
}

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

    /// <summary>
    /// Stops listening first, so that a late SDK event cannot overwrite the cancelled status. The
    /// view itself is not told.
    /// </summary>
    protected override void Cancel()
    {
        StopListening();
        base.Cancel();
    }

    private void OnLoaded() => End(InstructionStatus.Completed);

    private void OnFailed(LoadError error) => End(InstructionStatus.Faulted);

    /// <summary>
    /// Stops listening at the first outcome, so the later loads of a banner that renews itself
    /// leave the status alone.
    /// </summary>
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
