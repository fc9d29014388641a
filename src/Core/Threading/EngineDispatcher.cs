using Vuro.ToolKit.Core.Engine.Threading.Routines;

namespace Vuro.ToolKit.Core.Engine.Threading.Dispatcher;

/// <summary>Hands work of other threads to the main thread, runs the routines of services and tells them of pauses.</summary>
public sealed class EngineDispatcher : Behaviour, IRoutineRunner, IApplicationLifetimeEvents
{
    public event Action<bool>? ApplicationPauseChanged;

    /// <summary>Runs the action in the next frame, in the order of the calls. For any thread; works before there is a dispatcher object.</summary>
    public static void Dispatch(Action? action)
    {
        if (action != null) MainThread.Post(action);
    }

    /// <summary>Runs the actions in their order; those of other threads may come between them.</summary>
    public static void Dispatch(Action?[]? actions)
    {
        foreach (var action in actions ?? []) Dispatch(action);
    }

    protected override void Wake() => Object.SurviveSceneLoads();

    protected override void OnPause(bool paused) => ApplicationPauseChanged.Raise(paused);
}
