namespace Vuro.ToolKit.Core.Engine;

/// <summary>Tells when a service is ready.</summary>
public interface IServiceStateChangeToken<out T>
{
    T ServiceState { get; }

    /// <summary>Calls back once with the token's id and state: at the next change of the state, or at once if the service is ready.</summary>
    void Subscribe(Action<string?, T> initializeMethod);
}
