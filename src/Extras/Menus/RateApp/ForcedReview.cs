using static Vuro.ToolKit.StandardMenus.RateApp.ReviewRequestController;

namespace Vuro.ToolKit.StandardMenus.RateApp;

public static class ForcedReview
{
    /// <summary>Opens the store's page at once, whatever the counters say. With a network that counts as a rating.</summary>
    public static RequestResult ForceReview(this ReviewRequestController controller)
    {
        controller.RequestCount++;
        if (!ReviewRequestProxy.HasPage) return controller.EndRequest(RequestResult.NoTemplate, forced: true);
        if (Host.IsNetworkReachable)
        {
            controller.ShowsCount++;
            controller.IsRated = true;
        }
        ReviewRequestProxy.OpenStore();
        return controller.EndRequest(RequestResult.StoreOpened, forced: true);
    }
}
