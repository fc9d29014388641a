namespace Vuro.Engine;

/// <summary>
/// Who wants to hear of something, in the order in which they asked. Methods bound by name are data of the scene: they stay
/// on copies, where they mean the copy's own components. Listeners added by code do not.
/// </summary>
public sealed class EventList
{
    [Stored] private readonly List<BoundMethod> bound = [];
    private Action[] listeners = [];

    private sealed class BoundMethod
    {
        [Stored] public Component? Target;
        [Stored] public string Method = "";
    }

    public void Add(Action listener) => listeners = [.. listeners, listener];

    /// <summary>Calls a method without parameters on all components of the target's object that have it.</summary>
    public void Bind(Component target, string method) => bound.Add(new BoundMethod { Target = target, Method = method });

    /// <summary>A listener that fails is logged and stops no other.</summary>
    public void Invoke()
    {
        for (var i = 0; i < bound.Count; i++)
            if (bound[i].Target is { IsAlive: true } target)
                target.Object.SendMessage(bound[i].Method);
        foreach (var listener in listeners) Guard.Run(listener);
    }
}
