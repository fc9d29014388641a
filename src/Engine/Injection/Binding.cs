namespace Vuro.Engine;

/// <summary>Says what a contract is bound to. Without a word more it is the contract's own class, one for all who ask.</summary>
public sealed class Binding
{
    internal readonly ServiceContainer Owner;
    internal readonly Type[] Contracts;
    internal Type? Implementation;
    internal object? Instance;
    internal Func<ServiceContainer, object>? Factory;
    internal bool IsBeingMade;

    internal Binding(ServiceContainer owner, Type[] contracts) => (Owner, Contracts) = (owner, contracts);

    internal string? Id { get; private set; }
    internal bool IsSingle { get; private set; } = true;
    internal bool ExistsAtStart { get; private set; }

    /// <summary>Initialisable services exist at start by themselves.</summary>
    internal bool IsInitializable => typeof(IInitializable).IsAssignableFrom(Instance?.GetType() ?? Implementation ?? Contracts[0]) && IsSingle;

    public Binding To<T>() where T : class
    {
        Implementation = typeof(T);
        return this;
    }

    public Binding ToInstance(object instance)
    {
        Instance = instance;
        return this;
    }

    /// <summary>Made by a function, which may ask for other services.</summary>
    public Binding ToFactory<T>(Func<IServices, T> create) where T : class
    {
        Implementation = typeof(T);
        Factory = create;
        return this;
    }

    /// <summary>A component on a scene object of its own, which survives scene loads.</summary>
    public Binding ToNewObject<T>(string? name = null) where T : Component, new()
    {
        Implementation = typeof(T);
        Factory = _ =>
        {
            var home = new SceneObject(name ?? typeof(T).Name);
            home.SurviveSceneLoads();
            return home.AddComponent<T>();
        };
        return this;
    }

    public Binding WithId(string id)
    {
        Id = id;
        return this;
    }

    /// <summary>A new one for each who asks.</summary>
    public Binding PerRequest()
    {
        IsSingle = false;
        return this;
    }

    /// <summary>Created when the container starts, in the order of the bindings, instead of on first request.</summary>
    public Binding AtStart()
    {
        ExistsAtStart = true;
        return this;
    }
}

/// <summary>The services that a factory may ask for.</summary>
public interface IServices
{
    T Resolve<T>(string? id = null) where T : notnull;
}
