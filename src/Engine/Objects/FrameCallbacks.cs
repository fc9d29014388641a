using System.Collections.Concurrent;
using System.Reflection;

namespace Vuro.Engine;

/// <summary>The live behaviours by the callbacks that they override, in the order in which they went on.</summary>
internal static class FrameCallbacks
{
    private static readonly ConcurrentDictionary<Type, Kinds> KindsByType = new();
    private static readonly List<Behaviour> NotStarted = [];
    private static readonly WalkableList<Behaviour> Fixed = new(), Updates = new(), LateUpdates = new();

    [Flags]
    private enum Kinds { None = 0, Fixed = 1, Update = 2, Late = 4, Drawing = 8, AfterCamera = 16 }

    public static void Add(Behaviour behaviour)
    {
        if (!behaviour.IsStarted) NotStarted.Add(behaviour);
        var kinds = KindsByType.GetOrAdd(behaviour.GetType(), FindKinds);
        if ((kinds & Kinds.Fixed) != 0) Fixed.Add(behaviour);
        if ((kinds & Kinds.Update) != 0) Updates.Add(behaviour);
        if ((kinds & Kinds.Late) != 0) LateUpdates.Add(behaviour);
        if ((kinds & Kinds.Drawing) != 0) behaviour.Object.DrawingListeners = [.. behaviour.Object.DrawingListeners, behaviour];
    }

    public static void Remove(Behaviour behaviour)
    {
        if (!behaviour.IsStarted) NotStarted.Remove(behaviour);
        var kinds = KindsByType.GetOrAdd(behaviour.GetType(), FindKinds);
        if ((kinds & Kinds.Fixed) != 0) Fixed.Remove(behaviour);
        if ((kinds & Kinds.Update) != 0) Updates.Remove(behaviour);
        if ((kinds & Kinds.Late) != 0) LateUpdates.Remove(behaviour);
        if ((kinds & Kinds.Drawing) != 0)
            behaviour.Object.DrawingListeners = [.. behaviour.Object.DrawingListeners.Where(b => b != behaviour)];
    }

    /// <summary>First-frame callbacks in the order of activation; one may activate more, whose turn comes in the same pass.</summary>
    public static void RunStarts()
    {
        while (NotStarted.Count > 0)
        {
            var behaviour = NotStarted[0];
            NotStarted.RemoveAt(0);
            if (!behaviour.IsAlive) continue;
            behaviour.IsStarted = true;
            Guard.Run(behaviour, static b => b.Start());
        }
    }

    public static void RunFixedUpdates() => Fixed.Walk(static b => { if (CanRun(b)) b.FixedUpdate(); });
    public static void RunUpdates() => Updates.Walk(static b => { if (CanRun(b)) b.Update(); });
    public static void RunLateUpdates() => LateUpdates.Walk(static b => { if (CanRun(b)) b.LateUpdate(); });

    public static bool DrawsAfterCamera(Behaviour b) => (KindsByType.GetOrAdd(b.GetType(), FindKinds) & Kinds.AfterCamera) != 0;

    private static bool CanRun(Behaviour b) => b.IsStarted && b.IsAlive;

    private static Kinds FindKinds(Type type)
    {
        var kinds = Kinds.None;
        if (Overrides(type, nameof(Behaviour.FixedUpdate))) kinds |= Kinds.Fixed;
        if (Overrides(type, nameof(Behaviour.Update))) kinds |= Kinds.Update;
        if (Overrides(type, nameof(Behaviour.LateUpdate))) kinds |= Kinds.Late;
        if (Overrides(type, nameof(Behaviour.OnWillRender)) || Overrides(type, nameof(Behaviour.OnBecameVisible)) ||
            Overrides(type, nameof(Behaviour.OnCameraBegin))) kinds |= Kinds.Drawing;
        if (Overrides(type, nameof(Behaviour.OnCameraEnd))) kinds |= Kinds.Drawing | Kinds.AfterCamera;
        return kinds;
    }

    private static bool Overrides(Type type, string name)
    {
        for (var t = type; t != null && t != typeof(Behaviour); t = t.BaseType)
        {
            var methods = t.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly);
            if (methods.Any(m => m.Name == name && m.IsVirtual && m.GetBaseDefinition().DeclaringType == typeof(Behaviour))) return true;
        }
        return false;
    }
}
