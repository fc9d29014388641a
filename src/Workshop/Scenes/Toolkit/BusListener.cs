/*
 * Subscribes handlers to the message bus and takes them all off again when the component is
 * destroyed.
 */
namespace Workshop;

/// <summary>Listens to the message bus for as long as its scene lasts.</summary>
public sealed class BusListener : Component
{
    /// <summary>
    /// Holds the very delegates that were subscribed, as OnDestroy has to name the same ones; a
    /// handler added twice is also noted twice.
    /// </summary>
    private readonly List<(string Name, Delegate Handler)> subscriptions = [];

    public void Listen(string name, Action handler) => Subscribe(name, handler);

    public void Listen<T1, T2>(string name, Action<T1, T2> handler) => Subscribe(name, handler);

    protected override void OnDestroy()
    {
        foreach (var (name, handler) in subscriptions) MessageBus.Unsubscribe(name, handler);
    }

    private void Subscribe(string name, Delegate handler)
    {
        subscriptions.Add((name, handler));
        MessageBus.Subscribe(name, handler);
    }
}
