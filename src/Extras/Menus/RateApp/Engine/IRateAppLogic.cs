using Vuro.ToolKit.StandardMenus.RateApp.Menu;

namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>Leads on from what the user answered.</summary>
public interface IRateAppLogic
{
    /// <param name="finishCallback">Called once, when nothing more follows.</param>
    void Execute(RateAppEventArgs rateAppResponse, Action<RateAppFinishEventArgs>? finishCallback);
}
