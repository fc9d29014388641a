using System.Collections.Concurrent;
using System.Reflection;

namespace Vuro.Engine;

/// <content>Makes services, and hands them and components what they ask for.</content>
public sealed partial class ServiceContainer
{
    private static readonly ConcurrentDictionary<Type, Wish[]> Wishes = new();

    private readonly Lock making = parent?.making ?? new();
    private readonly Stack<IDisposable> owned = [];

    /// <summary>Fills marked fields and calls every Construct method, the base class's before the subclass's.</summary>
    public void Inject(object target)
    {
        foreach (var wish in WishesOf(target.GetType()))
        {
            if (wish.Member is FieldInfo field)
            {
                if (Find(field.FieldType, wish.Consumer, IdOf(field), wish.IsOptional) is { } value)
                    field.SetValue(target, value);
            }
            else if (wish.Member is MethodInfo method)
            {
                method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, Array.ConvertAll(method.GetParameters(), p => Find(p, wish.Consumer)), null);
            }
        }
    }

    /// <summary>The one service of a binding, or a new one for who asks.</summary>
    private object Get(Binding binding)
    {
        if (binding.Instance is { } known) return known;
        if (binding.IsSingle && binding.Owner != this) return binding.Owner.Get(binding);
        // Two threads that ask at the same time get the same service.
        lock (making)
        {
            if (binding.Instance is { } madeSince) return madeSince;
            if (binding.IsBeingMade) throw new InvalidOperationException($"{binding.Implementation ?? binding.Contracts[0]} needs itself to be made.");
            binding.IsBeingMade = true;
            try
            {
                var service = Make(binding);
                if (service is IDisposable disposable) owned.Push(disposable);
                if (binding.IsSingle) binding.Instance = service;
                return service;
            }
            finally
            {
                binding.IsBeingMade = false;
            }
        }
    }

    private object Make(Binding binding)
    {
        if (binding.Factory is { } factory) return factory(this);
        var service = Make(binding.Implementation ?? binding.Contracts[0], []);
        Inject(service);
        return service;
    }

    /// <summary>Calls the longest constructor for which everything is there.</summary>
    private object Make(Type type, object[] extraArguments)
    {
        var constructors = type.GetConstructors().OrderByDescending(static c => c.GetParameters().Length);
        ParameterInfo? missing = null;
        foreach (var constructor in constructors)
        {
            var parameters = constructor.GetParameters();
            missing = Array.Find(parameters, p => Given(p) == null && !IsThere(p));
            if (missing == null)
                return constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, Array.ConvertAll(parameters, p => Given(p) ?? Find(p, type)), null);
        }
        throw new InvalidOperationException($"{type} cannot be made: " +
            (missing == null ? "it has no public constructor." : $"nothing is bound as {Naming(missing.ParameterType, IdOf(missing))} for '{missing.Name}'."));

        object? Given(ParameterInfo parameter) => Array.Find(extraArguments, a => a.GetType() == parameter.ParameterType);

        bool IsThere(ParameterInfo parameter) => parameter.HasDefaultValue || perConsumer.ContainsKey(parameter.ParameterType) ||
            ContractOfAll(parameter.ParameterType) != null || parameter.ParameterType == typeof(ServiceContainer) ||
            BindingOf(parameter.ParameterType, IdOf(parameter)) != null;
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

    /// <param name="place">A field or a parameter.</param>
    private static string? IdOf(ICustomAttributeProvider place) => place.GetCustomAttributes(typeof(IdAttribute), inherit: false) is [IdAttribute { Id: var id }] ? id : null;

    private object? Find(ParameterInfo parameter, Type consumer) =>
        Find(parameter.ParameterType, consumer, IdOf(parameter), parameter.HasDefaultValue) ?? (parameter.HasDefaultValue ? parameter.DefaultValue : null);

    private object? Find(Type type, Type consumer, string? id, bool optional)
    {
        if (perConsumer.TryGetValue(type, out var create)) return create(consumer);
        return optional ? Find(type, id) : Resolve(type, id);
    }

    private object? Find(Type type, string? id)
    {
        if (!isRunning) throw new InvalidOperationException("The container has not started yet, or has ended.");
        // Whoever asks for a list of a contract gets all of its bindings.
        if (id == null && ContractOfAll(type) is { } contract) return FindAll(contract);
        if (BindingOf(type, id) is { } binding) return Get(binding);
        return type == typeof(ServiceContainer) ? this : null;
    }

    private Binding? BindingOf(Type contract, string? id) => answers.GetValueOrDefault((contract, id)) ?? parent?.BindingOf(contract, id);

    private static Type? ContractOfAll(Type type) =>
        type.IsInterface && type.GenericTypeArguments is [var contract] && type.IsAssignableFrom(contract.MakeArrayType()) ? contract : null;

    private Array FindAll(Type contract)
    {
        var found = BindingsOf(contract).Select(Get).ToArray();
        var all = Array.CreateInstance(contract, found.Length);
        found.CopyTo(all, 0);
        return all;
    }

    private IEnumerable<Binding> BindingsOf(Type contract) =>
        (parent?.BindingsOf(contract) ?? []).Concat(bindings.Where(b => b.Id == null && b.Contracts.Contains(contract)));
}
