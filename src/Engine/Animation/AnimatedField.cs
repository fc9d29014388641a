using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;

namespace Vuro.Engine;

/// <summary>A number, or a yes and no, in a component, read and written without garbage.</summary>
internal sealed class AnimatedField
{
    private static readonly ConcurrentDictionary<(Type Type, string Name), (Func<Component, float>, Action<Component, float>)?> Accessors = new();
    private readonly Component target;
    private readonly Func<Component, float> get;
    private readonly Action<Component, float> set;

    private AnimatedField(Component target, Func<Component, float> get, Action<Component, float> set)
    {
        this.target = target;
        this.get = get;
        this.set = set;
    }

    public bool IsAlive => target.IsAlive;
    public float Value { get => get(target); set => set(target, value); }

    /// <param name="name">Component and field, joined with a dot.</param>
    public static AnimatedField? Find(SceneObject owner, string name)
    {
        var dot = name.IndexOf('.');
        if (dot < 0) return null;
        foreach (var component in owner.Components)
            if (component.GetType().Name.AsSpan().SequenceEqual(name.AsSpan(0, dot)) &&
                Accessors.GetOrAdd((component.GetType(), name[(dot + 1)..]), static key => Make(key.Type, key.Name)) is var (get, set))
                return new AnimatedField(component, get, set);
        return null;
    }

    private static (Func<Component, float>, Action<Component, float>)? Make(Type type, string name)
    {
        MemberInfo? member = StoredFields.Of(type).FirstOrDefault(f => StoredFields.NameOf(f) == name);
        member ??= type.GetProperty(name) is { CanRead: true, CanWrite: true } property ? property : null;
        if (member == null) return null;

        var component = Expression.Parameter(typeof(Component));
        var value = Expression.Parameter(typeof(float));
        var place = Expression.MakeMemberAccess(Expression.Convert(component, member.DeclaringType!), member);
        if (place.Type != typeof(bool) && !place.Type.IsPrimitive) return null;
        var isSwitch = place.Type == typeof(bool);
        Expression read = isSwitch ? Expression.Condition(place, Expression.Constant(1f), Expression.Constant(0f)) : Expression.Convert(place, typeof(float));
        Expression write = isSwitch ? Expression.GreaterThan(value, Expression.Constant(0.5f)) : Expression.Convert(value, place.Type);
        return (Expression.Lambda<Func<Component, float>>(read, component).Compile(),
            Expression.Lambda<Action<Component, float>>(Expression.Assign(place, write), component, value).Compile());
    }
}
