using System.Collections.Concurrent;
using System.Reflection;
using Autofac;
using Autofac.Core;

namespace Vuro.Engine;

/// <content>Makes services, and hands them and components what they ask for.</content>
public sealed partial class ServiceContainer
{
    private static readonly ConcurrentDictionary<Type, Wish[]> Wishes = new();

    private object Make(Binding binding, IComponentContext context)
    {
        if (binding.Factory is { } factory) return factory(this, context);
        var service = Make(binding.Implementation ?? binding.Contracts[0], context, []);
        Inject(service, context);
        return service;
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
            ContractOfAll(parameter.ParameterType) != null ||
            (IdOf(parameter) is { } id ? context.IsRegisteredWithKey(id, parameter.ParameterType) : context.IsRegistered(parameter.ParameterType));
    }

    private void Inject(object target, IComponentContext context)
    {
        foreach (var wish in WishesOf(target.GetType()))
        {
            if (wish.Member is FieldInfo field)
            {
                if (Find(field.FieldType, wish.Consumer, IdOf(field), context, wish.IsOptional) is { } value)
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

    /// <param name="place">A field or a parameter.</param>
    private static string? IdOf(ICustomAttributeProvider place) => place.GetCustomAttributes(typeof(IdAttribute), inherit: false) is [IdAttribute { Id: var id }] ? id : null;

    private object? Find(ParameterInfo parameter, Type consumer, IComponentContext context) =>
        Find(parameter.ParameterType, consumer, IdOf(parameter), context, parameter.HasDefaultValue) ?? (parameter.HasDefaultValue ? parameter.DefaultValue : null);

    private object? Find(Type type, Type consumer, string? id, IComponentContext context, bool optional)
    {
        if (perConsumer.TryGetValue(type, out var create)) return create(consumer);
        if (id == null && ContractOfAll(type) is { } contract) return FindAll(contract, context);
        object? found;
        if (!optional) return id == null ? context.Resolve(type) : context.ResolveKeyed(id, type);
        return (id == null ? context.TryResolve(type, out found) : context.TryResolveKeyed(id, type, out found)) ? found : null;
    }

    /// <summary>Whoever asks for a list of a contract gets all of its bindings.</summary>
    private static Type? ContractOfAll(Type type) =>
        type.IsInterface && type.GenericTypeArguments is [var contract] && type.IsAssignableFrom(contract.MakeArrayType()) ? contract : null;

    private Array FindAll(Type contract, IComponentContext context)
    {
        var found = BindingsOf(contract).Select(b => context.ResolveKeyed(b, typeof(object))).ToArray();
        var all = Array.CreateInstance(contract, found.Length);
        found.CopyTo(all, 0);
        return all;
    }

    private IEnumerable<Binding> BindingsOf(Type contract) =>
        (parent?.BindingsOf(contract) ?? []).Concat(bindings.Where(b => b.Id == null && b.Contracts.Contains(contract)));
}
