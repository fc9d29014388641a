/*
 * Supplies the installation's Firebase id to the rest of analytics. Initialize finishes at once if
 * an id is saved, and otherwise waits for the state token and asks Firebase. Both ways end in
 * Finish, which sets Initialized and raises OnInitialized; FirebaseUserInfo passes these on as an
 * IAnalyticsId.
 */
using Vuro.ToolKit.Analytics.Firebase;
using Vuro.ToolKit.Core.Engine;
using Vuro.ToolKit.Firebase;
using Vuro.ToolKit.Preferences.Local;

namespace Vuro.ToolKit.Analytics.SelfHosted.Service;

/// <summary>Keeps the id that Firebase has for this installation; Firebase is asked only once.</summary>
public sealed class FirebaseAnalyticsInstanceIdProvider(
    [Id("firebase")] IServiceStateChangeToken<FirebaseState> stateChangeToken, IFirebaseAnalytics analytics) : IInitializable
{
    private const string FirebaseIdSaveKey = "fbinfo_pseudoid";

    private readonly ILog log = LogFactory.CreateFor<FirebaseAnalyticsInstanceIdProvider>();

    public event Action<string?>? OnInitialized;

    /// <summary>Firebase has answered, be it without an id.</summary>
    public bool Initialized { get; private set; }

    /// <summary>
    /// Read from the local preferences on each access, so it has no value until an id has been
    /// saved.
    /// </summary>
    public string? AnalyticsId => LocalPrefs.GetBy(FirebaseIdSaveKey);

    public void Initialize()
    {
        // With a saved id the event is raised during this very call, so later subscribers must
        // look at Initialized first.
        if (string.IsNullOrEmpty(AnalyticsId)) stateChangeToken.Subscribe((_, _) => Ask());
        else Finish();
    }

    private async void Ask()
    {
        // Taken before the await, because the code after it may continue on another thread.
        var post = MainThread.PostToThisRun();
        var id = "";
        try
        {
            id = await analytics.GetAnalyticsInstanceId().ConfigureAwait(false);
        }
        catch (Exception e)
        {
            // After a failure the id stays empty and Finish still runs, so those who wait are not
            // held up.
            log.Error(e, "Firebase has no id for this installation: ");
        }
        post(() =>
        {
            // An empty answer is not saved, so the next Initialize asks again.
            if (!string.IsNullOrEmpty(id)) LocalPrefs.SetBy(FirebaseIdSaveKey, id);
            Finish();
            log.Debug("FirebaseAnalytics user id set to {0}", AnalyticsId);
        });
    }

    private void Finish()
    {
        // Set before the event is raised, so handlers already see it as true.
        Initialized = true;
        OnInitialized.Raise(AnalyticsId);
    }
}

/// <summary>The id that Firebase has for this installation.</summary>
public sealed class FirebaseUserInfo(FirebaseAnalyticsInstanceIdProvider analyticsInstanceIdProvider) : IAnalyticsId
{
    public event Action<string?>? OnInitialized
    {
        add => analyticsInstanceIdProvider.OnInitialized += value;
        remove => analyticsInstanceIdProvider.OnInitialized -= value;
    }

    public bool Initialized => analyticsInstanceIdProvider.Initialized;
    public string? AnalyticsId => analyticsInstanceIdProvider.AnalyticsId;
}
