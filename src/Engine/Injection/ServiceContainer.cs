using System.Collections.Concurrent;
using System.Reflection;
using Autofac;
using Autofac.Core;

namespace Vuro.Engine;

/// <summary>A service with work to do once the whole container is complete.</summary>
public interface IInitializable
{
    void Initialize();
}

/// <summary>Marks a field, or a constructor's or Construct method's parameter, that takes the binding with this id.</summary>
[AttributeUsage(AttributeTargets.Parameter | AttributeTargets.Field)]
public sealed class IdAttribute(string id) : Attribute
{
    public string Id { get; } = id;
}

/// <summary>Marks a private field that the container fills.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class InjectAttribute : Attribute
{
    /// <summary>A missing binding leaves the field as it is.</summary>
    public bool Optional { get; init; }
}

/// <summary>
/// The program's services. Bind them first, then <see cref="Start"/>: it creates everything bound to exist at start and
/// then calls each <see cref="IInitializable"/>, both in the order of the bindings. A failing binding stops the start.
/// </summary>
public sealed class ServiceContainer(ServiceContainer? parent = null) : IDisposable
{
    private static readonly ConcurrentDictionary<Type, Wish[]> Wishes = new();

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
    public IReadOnlyList<T> ResolveAll<T>() => [.. Scope.Resolve<IEnumerable<T>>()];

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
            else if (binding.Factory is { } factory)
            {
                var made = builder.Register(c => factory(this, c.Resolve<IComponentContext>()));
                if (binding.IsSingle) made.SingleInstance();
                Expose(made, binding);
            }
            else
            {
                var type = binding.Implementation ?? binding.Contracts[0];
                var made = builder.Register(c =>
                {
                    var context = c.Resolve<IComponentContext>();
                    var service = Make(type, context, []);
                    Inject(service, context);
                    return service;
                });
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

    /// <summary>
    /// Calls the longest constructor for which everything is there. The library's own way compiles a function for each class, which
    /// takes longer than all constructors together.
    /// </summary>
    private object Make(Type type, IComponentContext context, object[] extraArguments)
    {
        var constructors = type.GetConstructors().OrderByDescending(static c => c.GetParameters().Length);
        ParameterInfo? missing = null;
        foreach (var constructor in constructors)
        {
            var parameters = constructor.GetParameters();
            missing = Array.Find(parameters, p => Given(p) == null && !IsThere(p));
            if (missing == null)
                return constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, Array.ConvertAll(parameters, p => Given(p) ?? Find(p, type, context)), null);
        }
        throw new DependencyResolutionException($"{type} cannot be made: " +
            (missing == null ? "it has no public constructor." : $"nothing is bound as {missing.ParameterType} for '{missing.Name}'."));

        object? Given(ParameterInfo parameter) => Array.Find(extraArguments, a => a.GetType() == parameter.ParameterType);

        bool IsThere(ParameterInfo parameter) => parameter.HasDefaultValue || perConsumer.ContainsKey(parameter.ParameterType) ||
            (IdOf(parameter) is { } id ? context.IsRegisteredWithKey(id, parameter.ParameterType) : context.IsRegistered(parameter.ParameterType));
    }

    private void Inject(object target, IComponentContext context)
    {
        foreach (var wish in WishesOf(target.GetType()))
        {
            if (wish.Member is FieldInfo field)
            {
                if (Find(field.FieldType, wish.Consumer, field.GetCustomAttribute<IdAttribute>()?.Id, context, wish.IsOptional) is { } value)
                    field.SetValue(target, value);
            }
            else if (wish.Member is MethodInfo method)
            {
                method.Invoke(target, BindingFlags.DoNotWrapExceptions, null,
                    Array.ConvertAll(method.GetParameters(), p => Find(p, wish.Consumer, context)), null);
            }
        }
    }

    /// <summary>Most components want nothing, and a scene has hundreds of them: each class is looked at once.</summary>
    private static Wish[] WishesOf(Type type) => Wishes.GetOrAdd(type, static type =>
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var chain = new Stack<Type>();
        for (var t = type; t != null && t != typeof(object) && t.Assembly != typeof(ServiceContainer).Assembly; t = t.BaseType) chain.Push(t);
        return
        [
            .. chain.SelectMany(t => t.GetFields(own)
                .Where(static f => f.IsDefined(typeof(InjectAttribute)))
                .Select(f => new Wish(t, f, f.GetCustomAttribute<InjectAttribute>()!.Optional))
                .Concat(t.GetMethods(own).Where(static m => m.Name == "Construct").Select(m => new Wish(t, m, false)))),
        ];
    });

    private sealed record Wish(Type Consumer, MemberInfo Member, bool IsOptional);

    private static string? IdOf(ParameterInfo parameter) => parameter.GetCustomAttribute<IdAttribute>()?.Id;

    private object? Find(ParameterInfo parameter, Type consumer, IComponentContext context) =>
        Find(parameter.ParameterType, consumer, IdOf(parameter), context, parameter.HasDefaultValue) ?? (parameter.HasDefaultValue ? parameter.DefaultValue : null);

    private object? Find(Type type, Type consumer, string? id, IComponentContext context, bool optional)
    {
        if (perConsumer.TryGetValue(type, out var create)) return create(consumer);
        object? found;
        if (!optional) return id == null ? context.Resolve(type) : context.ResolveKeyed(id, type);
        return (id == null ? context.TryResolve(type, out found) : context.TryResolveKeyed(id, type, out found)) ? found : null;
    }

    private static Type[] InterfacesOf(Type type) =>
        [.. type.GetInterfaces().Where(i => i != typeof(IInitializable) && i != typeof(IDisposable))];
}
