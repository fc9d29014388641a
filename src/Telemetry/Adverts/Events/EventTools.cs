using Vuro.ToolKit.Core.Engine.Threading.Dispatcher;

namespace Vuro.ToolKit.AdvertisementService.Events;

public static class EventTools
{
    /// <summary>Calls those who are subscribed now, in the next frame.</summary>
    public static void SafeInvokeOnMainThread<T>(this EventHandler<T>? handler, object? sender, T args, ILog log) where T : EventArgs
    {
        if (handler != null) EngineDispatcher.Dispatch(() => Invoke(handler, sender, args, log));
    }

    /// <summary>One subscriber's failure is logged and keeps the event from no other.</summary>
    public static void Invoke<T>(EventHandler<T> handler, object? sender, T args, ILog log) where T : EventArgs
    {
        foreach (var subscriber in Delegate.EnumerateInvocationList(handler))
        {
            try
            {
                subscriber(sender, args);
            }
            catch (Exception e)
            {
                log.Error(e, e.Message);
            }
        }
    }
}
