using Vuro.ToolKit.Core.Engine.Threading.Dispatcher;

namespace Vuro.ToolKit.AdvertisementService.Events;

public static class EventTools
{
    /// <summary>Calls those who are subscribed now, in the next frame.</summary>
    public static void SafeInvokeOnMainThread<T>(this EventHandler<T>? handler, object? sender, T args) where T : EventArgs
    {
        if (handler != null) EngineDispatcher.Dispatch(() => handler.Raise(sender, args));
    }
}
