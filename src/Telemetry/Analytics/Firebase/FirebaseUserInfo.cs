/*
 * Offers FirebaseAnalyticsInstanceIdProvider as an IAnalyticsId and holds no state of its own.
 */
namespace Vuro.ToolKit.Analytics.SelfHosted.Service;

/// <summary>The id that Firebase has for this installation.</summary>
public sealed class FirebaseUserInfo(FirebaseAnalyticsInstanceIdProvider analyticsInstanceIdProvider) : IAnalyticsId
{
    /// <summary>
    /// Handlers are attached to the provider itself, so they run when it finishes, and removing
    /// them here works too.
    /// </summary>
    public event Action<string?>? OnInitialized
    {
        add => analyticsInstanceIdProvider.OnInitialized += value;
        remove => analyticsInstanceIdProvider.OnInitialized -= value;
    }

    public bool Initialized => analyticsInstanceIdProvider.Initialized;
    public string? AnalyticsId => analyticsInstanceIdProvider.AnalyticsId;
}
