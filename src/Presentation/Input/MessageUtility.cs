namespace Vuro.ToolKit.LegacyInput.Internal;

internal static class MessageUtility
{
    /// <summary>Calls the operation of that name on each component of the object itself; nobody listening is no error.</summary>
    public static void Send(SceneObject? target, string message)
    {
        if (target.IsAlive()) target.SendMessage(message);
    }

    public static void Broadcast<T1, T2>(string eventType, T1 first, T2 second) => MessageBus.Dispatch(eventType, first, second);
}
