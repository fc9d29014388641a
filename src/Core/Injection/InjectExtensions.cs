using Vuro.ToolKit.Singletons;

namespace Vuro.ToolKit.Core.Engine.Inject;

public static class InjectExtensions
{
    /// <summary>Makes a token and binds it by its class, and by its interface with the id.</summary>
    public static Binding BindServiceStateChangeToken<TState, TToken>(this ServiceContainer container, string changeTokenId)
        where TToken : ServiceStateChangeToken<TState>, new()
    {
        var token = new TToken { ID = changeTokenId };
        var binding = container.BindInstance(token);
        container.Bind<IServiceStateChangeToken<TState>>().ToInstance(token).WithId(changeTokenId);
        return binding;
    }

    /// <summary>Makes the one component of a <see cref="GlobalSingletonBehaviourDI{T}"/> when the container starts.</summary>
    public static void BindSingletonBehaviour<T>(this ServiceContainer container) where T : Component, new() =>
        container.Bind<T>().ToNewObject<T>("_autoGlobal_T").AtStart();
}
