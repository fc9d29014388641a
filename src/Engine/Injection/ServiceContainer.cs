using Autofac;

namespace Vuro.Engine;

/// <summary>
/// The program's services. Bind them first, then <see cref="Start"/>: it creates everything bound to exist at start and
/// then calls each <see cref="IInitializable"/>, both in the order of the bindings. A failing binding stops the start.
/// </summary>
public sealed partial class ServiceContainer(ServiceContainer? parent = null) : IDisposable
{
    private readonly List<Binding> bindings = [];
    private readonly Dictionary<Type, Func<Type, object>> perConsumer = parent == null ? [] : new(parent.perConsumer);
    private ILifetimeScope? scope;

    static ServiceContainer() => StaticState.OnReset(static () => Project = null);

    /// <summary>The services of the whole program, for components that were made without any. None before the start.</summary>
    public static ServiceContainer? Project { get; set; }

    /// <summary>Binds one or more contracts to one provider; say which with the result's methods.</summary>
    public Binding Bind(params Type[] contracts)
    {
        if (scope != null) throw new InvalidOperationException("The container has started; bind before that.");
        var binding = new Binding(contracts);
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
        scope = parent == null ? BuildRoot() : parent.Scope.BeginLifetimeScope(Register);
        var created = new List<object>();
        foreach (var binding in bindings)
        {
            if (!binding.ExistsAtStart && !binding.IsInitializable) continue;
            created.Add(scope.ResolveKeyed(binding, typeof(object)));
        }
        foreach (var service in created.OfType<IInitializable>().Distinct(ReferenceEqualityComparer.Instance).Cast<IInitializable>())
            service.Initialize();
    }

    public T Resolve<T>(string? id = null) where T : notnull => (T)Resolve(typeof(T), id);

    public object Resolve(Type type, string? id = null) => id == null ? Scope.Resolve(type) : Scope.ResolveKeyed(id, type);

    public bool TryResolve<T>(out T? service, string? id = null) where T : class
    {
        service = null;
        return id == null ? Scope.TryResolve(out service) : Scope.TryResolveKeyed(id, typeof(T), out var found) && (service = found as T) != null;
    }

    /// <summary>All bindings of a contract, in their order.</summary>
    public IReadOnlyList<T> ResolveAll<T>() => (T[])FindAll(typeof(T), Scope);

    /// <summary>Makes an object of a class that is not bound itself.</summary>
    public T Create<T>(params object[] extraArguments) where T : class => (T)Make(typeof(T), Scope, extraArguments);

    /// <summary>Fills marked fields and calls every Construct method, the base class's before the subclass's.</summary>
    public void Inject(object target) => Inject(target, Scope);

    public void Dispose() => scope?.Dispose();

    private ILifetimeScope Scope => scope ?? throw new InvalidOperationException("The container has not started yet.");

    private IContainer BuildRoot()
    {
        var builder = new ContainerBuilder();
        Register(builder);
        return builder.Build();
    }

    private void Register(ContainerBuilder builder)
    {
        if (!bindings.Any(b => b.Contracts.Contains(typeof(ServiceContainer))))
            builder.RegisterInstance(this).ExternallyOwned();
        foreach (var binding in bindings)
        {
            if (binding.Instance is { } instance)
            {
                Expose(builder.Register(_ => instance).ExternallyOwned().SingleInstance(), binding);
            }
            else
            {
                var made = builder.Register(c => Make(binding, c.Resolve<IComponentContext>()));
                if (binding.IsSingle) made.SingleInstance();
                Expose(made, binding);
            }
        }
    }

    private static void Expose<TLimit, TActivator, TStyle>(
        Autofac.Builder.IRegistrationBuilder<TLimit, TActivator, TStyle> registration, Binding binding)
    {
        registration.Keyed(binding, typeof(object));
        foreach (var contract in binding.Contracts)
        {
            if (binding.Id == null) registration.As(contract);
            else registration.Keyed(binding.Id, contract);
        }
    }

    private static Type[] InterfacesOf(Type type) =>
        [.. type.GetInterfaces().Where(i => i != typeof(IInitializable) && i != typeof(IDisposable))];
}
