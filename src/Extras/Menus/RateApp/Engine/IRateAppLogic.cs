using Vuro.ToolKit.StandardMenus.RateApp.Menu;

namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>Leads on from what the user answered.</summary>
public interface IRateAppLogic
{
    /// <param name="finishCallback">Called once, when nothing more follows.</param>
    void Execute(RateAppEventArgs rateAppResponse, Action<RateAppFinishEventArgs>? finishCallback);
}

/// <summary>What has come of a question for a rating.</summary>
public sealed class RateAppFinishEventArgs
{
    public bool StoreOpened { get; init; }
    public bool RateAppMenuClosed { get; init; }
    public bool RateAppMenuSuccess { get; init; }
    public bool RateAppMenuFailure { get; init; }
    public bool ParentalSuccess { get; init; }

    /// <summary>The first that holds, by the name that reports have for it.</summary>
    public string? Action =>
        StoreOpened ? "openStore" : RateAppMenuClosed ? "close" : RateAppMenuSuccess ? "well" : RateAppMenuFailure ? "badly" : ParentalSuccess ? "request" : null;
}
