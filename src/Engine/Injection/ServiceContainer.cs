namespace Vuro.Engine;

/// <summary>
/// The program's services. Bind them first, then <see cref="Start"/>: it creates everything bound to exist at start and
/// then calls each <see cref="IInitializable"/>, both in the order of the bindings. A failing binding stops the start.
/// Where several bindings say the same, the last one answers.
/// </summary>
/// <param name="parent">Answers for everything that is not bound here.</param>
public sealed partial class ServiceContainer(ServiceContainer? parent = null) : IServices, IDisposable
{
    private readonly List<Binding> bindings = [];
    private readonly Dictionary<(Type Contract, string? Id), Binding> answers = [];
    private readonly Dictionary<Type, Func<Type, object>> perConsumer = parent == null ? [] : new(parent.perConsumer);
    private bool isBound, isRunning;

    static ServiceContainer() => StaticState.OnReset(static () => Project = null);

    /// <summary>The services of the whole program, for components that were made without any. None before the start.</summary>
    public static ServiceContainer? Project { get; set; }

    /// <summary>Binds one or more contracts to one provider; say which with the result's methods.</summary>
    public Binding Bind(params Type[] contracts)
    {
        if (isBound) throw new InvalidOperationException("The container has started; bind before that.");
        var binding = new Binding(this, contracts);
        bindings.Add(binding);
        return binding;
    }

    /// <summary>Binds a class to itself, or an interface to what the result names.</summary>
    public Binding Bind<T>() => Bind(typeof(T));

    /// <summary>Binds a class to itself and to all its interfaces.</summary>
    public Binding BindWithInterfaces<T>() where T : class => Bind([typeof(T), .. InterfacesOf(typeof(T))]).To<T>();

    public Binding BindInterfaces<T>() where T : class => Bind(InterfacesOf(typeof(T))).To<T>();

    public Binding BindInstance<T>(T instance) where T : class => Bind(typeof(T)).ToInstance(instance);

    /// <summary>Makes a service anew for each class that asks for it, such as its logger.</summary>
    public void BindPerConsumer<T>(Func<Type, T> create) where T : class => perConsumer[typeof(T)] = create;

    public bool IsBound<T>(string? id = null) =>
        bindings.Any(b => b.Contracts.Contains(typeof(T)) && b.Id == id) || parent?.IsBound<T>(id) == true;

    public void Start()
    {
        isBound = isRunning = true;
        foreach (var binding in bindings)
            foreach (var contract in binding.Contracts) answers[(contract, binding.Id)] = binding;
        var created = new List<object>();
        foreach (var binding in bindings)
            if (binding.ExistsAtStart || binding.IsInitializable) created.Add(Get(binding));
        foreach (var service in created.OfType<IInitializable>().Distinct(ReferenceEqualityComparer.Instance).Cast<IInitializable>())
            service.Initialize();
    }

    public T Resolve<T>(string? id = null) where T : notnull => (T)Resolve(typeof(T), id);

    public object Resolve(Type type, string? id = null) => Find(type, id) ?? throw new InvalidOperationException($"Nothing is bound as {Naming(type, id)}.");

    /// <summary>All bindings of a contract, in their order.</summary>
    public IReadOnlyList<T> ResolveAll<T>() => (T[])FindAll(typeof(T));

    /// <summary>Makes an object of a class that is not bound itself.</summary>
    public T Create<T>(params object[] extraArguments) where T : class => (T)Make(typeof(T), extraArguments);

    /// <summary>Ends the services that were made here, the last one first. Instances that were handed over go on.</summary>
    public void Dispose()
    {
        isRunning = false;
        while (owned.TryPop(out var service)) service.Dispose();
    }

    private static string Naming(Type type, string? id) => id == null ? $"{type}" : $"{type} with the id '{id}'";

    private static Type[] InterfacesOf(Type type) =>
        [.. type.GetInterfaces().Where(i => i != typeof(IInitializable) && i != typeof(IDisposable))];
}
