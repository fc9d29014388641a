using Vuro.Drawing.CameraManagement;
using Vuro.ToolKit.Core.Configuration.AnalyticsKeys;
using Vuro.ToolKit.Core.Configuration.Remote;
using Vuro.ToolKit.Enums;
using Vuro.ToolKit.Singletons;
using Vuro.ToolKit.StandardMenus.RateApp;

namespace Game;

/// <summary>
/// Asks for a rating on the way home, after so many drawings and visits to the play zone. They are counted across all runs,
/// from one request that was seen to the next.
/// </summary>
[BehaviourSingleton(autoCreate: true, surviveSceneLoads: true)]
public sealed class OxelRateApp : BehaviourSingleton<OxelRateApp>
{
    /// <summary>Engine preferences.</summary>
    public const string AmountDrawnPers = "amountDrawnPers", AmountNotDrawnPers = "amountNotDrawnPers", AmountPlayPers = "amountPlayPers",
        IsShowedFirstRate = "isShowedFirstRate";

    private bool isShowing;

    /// <summary>The view may also have gone without a word.</summary>
    public bool IsShowingRate => isShowing && AppState.instance.uiViewMode.HasFlag(QuentaAppUIViewMode.ReviewView);

    public void IncrementAmountDrawnPers() => Increment(AmountDrawnPers);

    /// <summary>Drawings that were left by the home button.</summary>
    public void IncrementAmountNotDrawnPers() => Increment(AmountNotDrawnPers);

    public void IncrementAmountPlayPers() => Increment(AmountPlayPers);

    public bool CheckShowRate() => IsFirstRate() ? IsFirstRateCondition() : IsRate() || IsNotDrawnRate() || IsPlayRate();

    public void TryShowRate()
    {
        if (CheckShowRate()) CreateRate();
    }

    /// <summary>Asks whatever the counters say.</summary>
    public void CreateRate()
    {
        isShowing = true;
        var container = AppState.instance.uiContainer.Transform;
        container.LocalScale = container.LocalScale with { Z = 1 };
        var camera = FocusOn.GetInstance();
        if (ReviewRequestController.instance?.RequestReview(RateAppClose) == ReviewRequestController.RequestResult.Showed)
        {
            ResetShowConditions();
            camera?.StopFlying(setFinalPosition: false);
            return;
        }
        // Nobody has seen it, so it is tried again on the next way home.
        camera?.ResumeFlying();
        isShowing = false;
    }

    /// <summary>Counts anew, as after a request that was seen.</summary>
    public void ResetShowConditions()
    {
        EnginePreferences.Set(IsShowedFirstRate, 1);
        foreach (var counter in new[] { AmountDrawnPers, AmountNotDrawnPers, AmountPlayPers }) EnginePreferences.Set(counter, 0);
    }

    /// <summary>The request is over, whatever came of it.</summary>
    public void RateAppClose(bool result) => isShowing = false;

    protected override void Wake()
    {
        base.Wake();
        if (!EnginePreferences.Has(IsShowedFirstRate)) EnginePreferences.Set(IsShowedFirstRate, 0);
    }

    public static bool IsFirstRate() => EnginePreferences.GetInt(IsShowedFirstRate) == 0;
    public static bool IsFirstRateCondition() => HasReached(AmountDrawnPers, PrefNames.RS.RateAppFirstRate, 2);
    public static bool IsRate() => HasReached(AmountDrawnPers, PrefNames.RS.RateAppRate, 4);
    public static bool IsNotDrawnRate() => HasReached(AmountNotDrawnPers, PrefNames.RS.RateAppNotFinishedDrawRate, 6);
    public static bool IsPlayRate() => HasReached(AmountPlayPers, PrefNames.RS.RateAppPlayRate, 6);

    private static bool HasReached(string counter, AnalyticsKey limit, int usualLimit) =>
        EnginePreferences.GetInt(counter) >= RemoteConfig.GetInteger(limit, usualLimit);

    private static void Increment(string counter) => EnginePreferences.Set(counter, EnginePreferences.GetInt(counter) + 1);
}
