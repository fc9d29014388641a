using Vuro.ToolKit.Core.Engine.Threading.Routines;

namespace Vuro.ToolKit.Core.Engine.Threading.Dispatcher.Inject;

public static class InjectExtensions
{
    /// <summary>Binds the dispatcher and its interfaces; the containers of the program and of its scenes share one living object.</summary>
    public static void BindEngineDispatcher(this ServiceContainer container) =>
        container.Bind(typeof(EngineDispatcher), typeof(IRoutineRunner), typeof(IApplicationLifetimeEvents))
            .ToFactory(_ => SceneObjects.Any<EngineDispatcher>() ?? new SceneObject(nameof(EngineDispatcher)).AddComponent<EngineDispatcher>());
}
