using Vuro.ToolKit.Analytics;
using Vuro.ToolKit.Preferences.Local;
using Vuro.ToolKit.Preferences.Shared;

namespace Vuro.ToolKit.Core.SelfHosted;

/// <summary>A random name for this user, the same in all apps of the maker on this device.</summary>
public sealed class VuroAnalyticsId(ISharedPrefs sharedPrefs) : IAnalyticsId
{
    private const string UserIdSaveString = "kwil_sa_userId";

    private string? analyticsId;

    /// <summary>Never comes: the name is there from the start.</summary>
    public event Action<string?>? OnInitialized { add { } remove { } }

    public bool Initialized => true;

    public string AnalyticsId => string.IsNullOrEmpty(analyticsId) ? analyticsId = Find() : analyticsId;

    private string Find()
    {
        if (sharedPrefs.GetBy(UserIdSaveString) is { Length: > 0 } shared) return shared;
        var id = LocalPrefs.GetBy(UserIdSaveString) is { Length: > 0 } own ? own : Guid.NewGuid().ToString();
        sharedPrefs.Set(UserIdSaveString, id);
        return id;
    }
}
