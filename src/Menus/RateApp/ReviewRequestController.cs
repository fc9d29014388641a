namespace Vuro.ToolKit.StandardMenus;

/// <summary>Asks for a rating of the program.</summary>
public static class ReviewRequestController
{
    /// <summary>What came of a request. Only <see cref="Showed"/> is followed by a call back.</summary>
    public enum RequestResult { Showed = 0, TooManyCalls = 1, NoTemplate = 2, NoConnection = 3, IsRated = 4, StoreOpened = 5 }

    static ReviewRequestController() => StaticState.OnReset(static () => ShowRateView = null);

    /// <summary>
    /// Shows the view that asks; false when it cannot. It calls back when it goes, with whether the player has rated. None in
    /// a program that is in no store.
    /// </summary>
    public static Func<Action<bool>, bool>? ShowRateView { get; set; }

    public static RequestResult RequestReview(Action<bool> reviewWindowCallback) =>
        ShowRateView == null ? RequestResult.NoTemplate
        : !Host.IsNetworkReachable ? RequestResult.NoConnection
        : ShowRateView(reviewWindowCallback) ? RequestResult.Showed : RequestResult.NoTemplate;
}
