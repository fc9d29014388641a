/*
 * Brings up each network in a routine of its own and tells when waiting longer seems to bring
 * nothing. Start runs two routines side by side: StartAll waits for the internet and then lets
 * KeepStarting try each network until its task completes, while CheckReadiness counts the ready
 * ones once a second. The second sees the progress of the first only through each network's
 * Status.
 */
using System.Collections;

namespace Vuro.ToolKit.AdvertisementService.Services;

/// <summary>Starts all networks, and again those that fail.</summary>
public sealed class AdNetworkHealthCheckerService(IRoutineRunner routineRunner, ICommonAdSettings adSettings, IEnumerable<IAdNetwork> networks) : IDisposable
{
    /// <summary>Seconds of real time between two attempts, and between two looks.</summary>
    private const float RetryDelay = 10, CheckInterval = 1;

    private readonly ILog log = LogFactory.CreateFor<AdNetworkHealthCheckerService>(AdKeys.LogTag);
    /// <summary>
    /// Two networks with the same alias make the construction throw.
    /// </summary>
    private readonly Dictionary<string, IAdNetwork> adNetworks = networks.ToDictionary(static n => n.Alias);
    private Routine? checkInstruction;

    /// <summary>No more networks are about to become ready. May come often.</summary>
    public event EventHandler? InitializationComplete;

    public static bool HasInternetConnection => Host.IsNetworkReachable;

    public void Start()
    {
        routineRunner.StartRoutine(StartAll());
        checkInstruction = routineRunner.StartRoutine(CheckReadiness());
    }

    /// <summary>Stops looking; starts that are under way go on.</summary>
    public void Dispose()
    {
        routineRunner.StopRoutine(checkInstruction);
        checkInstruction = null;
    }

    private IEnumerator StartAll()
    {
        yield return WaitForInternet();
        foreach (var network in adNetworks.Values) routineRunner.StartRoutine(KeepStarting(network));
    }

    /// <summary>
    /// Ends only with a Completed task, so a failing network is tried for as long as the routine
    /// runs, without holding up the others.
    /// </summary>
    private IEnumerator KeepStarting(IAdNetwork network)
    {
        while (true)
        {
            // Stays null if Initialize hands over no task, which counts as a failure below.
            LoadingTask? task = null;
            Guard.Run(() => task = network.Initialize(adSettings));
            yield return task;
            if (task?.Status == InstructionStatus.Completed) yield break;
            log.Error("ad network {0} initialization error", network.Alias);
            yield return Wait.RealSeconds(RetryDelay);
            yield return WaitForInternet();
        }
    }

    private IEnumerator WaitForInternet()
    {
        while (!HasInternetConnection)
        {
            log.Warning("Something wrong with Internet connection... Waiting for {0}s to try again...", RetryDelay);
            yield return Wait.RealSeconds(RetryDelay);
        }
    }

    private IEnumerator CheckReadiness()
    {
        yield return Wait.RealSeconds(CheckInterval);
        // Without networks the event is not raised at all.
        if (adNetworks.Count == 0) yield break;
        for (var last = 0; ;)
        {
            var ready = adNetworks.Values.Count(static n => n.Status == NetworkStatus.IsReady);
            if (ready == adNetworks.Count)
            {
                log.Debug("All advertisement networks initialized");
                InitializationComplete.Raise(this, EventArgs.Empty);
                yield break;
            }
            // Raised when a look finds no gain over the one before. With three networks and looks
            // that find 0, 1, 1 and 3 ready, it comes at the first (0 <= 0), not at the second,
            // again at the third, and a last time when all are ready.
            if (ready <= last) InitializationComplete.Raise(this, EventArgs.Empty);
            last = ready;
            yield return Wait.RealSeconds(CheckInterval);
        }
    }
}
