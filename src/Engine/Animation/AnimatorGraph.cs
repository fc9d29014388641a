using System.Globalization;

namespace Vuro.Engine;

/// <summary>A controller with its names resolved, shared by all animators that use it.</summary>
internal sealed class AnimatorGraph
{
    private readonly AnimatorController controller;
    private readonly Dictionary<int, int> indices = [];
    private readonly List<(Kind Kind, float Start)> parameters = [];

    public enum Kind { Flag, Trigger, Int, Float }

    public AnimatorGraph(AnimatorController controller)
    {
        this.controller = controller;
        AddParameters(controller.Flags, Kind.Flag);
        AddParameters(controller.Triggers, Kind.Trigger);
        AddParameters(controller.Ints, Kind.Int);
        AddParameters(controller.Floats, Kind.Float);
        AddNodes(controller.States, null);
        Start = Nodes.Find(n => n.Parent == null && n.Data.Name == controller.Start) ?? Nodes.FirstOrDefault();
        foreach (var group in Nodes.Where(n => n.IsGroup))
        {
            group.Start = Nodes.Find(n => n.Parent == group && n.Data.Name == group.Data.Start) ?? Nodes.Find(n => n.Parent == group);
            group.Entries = [.. group.Data.Entries.Select(e => Resolve(e.To, e.When, 0, 0)).OfType<AnimatorNode.Way>()];
        }
        var ways = controller.Ways.Select(way => (From: Sources(way), Way: Resolve(way.To, way.When, way.After, way.Blend))).ToList();
        foreach (var state in Nodes.Where(n => !n.IsGroup))
            state.Ways = [.. ways.Where(w => w.Way != null && Leaves(state, w.From, w.Way.To)).Select(w => w.Way!)];
    }

    public List<AnimatorNode> Nodes { get; } = [];

    public AnimatorNode? Start { get; }

    public float[] StartValues() => [.. parameters.Select(p => p.Start)];

    /// <summary>The place of a parameter, or -1 when the controller has none of that name and kind.</summary>
    public int IndexOf(int hash, Kind kind) =>
        indices.TryGetValue(hash, out var index) && parameters[index].Kind == kind ? index : -1;

    public bool IsTrigger(int index) => parameters[index].Kind == Kind.Trigger;

    /// <summary>By the hash of its full path or of its own name.</summary>
    public AnimatorNode? Find(int hash) => Nodes.Find(n => n.PathHash == hash) ?? Nodes.Find(n => n.NameHash == hash);

    private void AddParameters(string[] names, Kind kind)
    {
        foreach (var text in names)
        {
            var parts = text.Split('=', 2, StringSplitOptions.TrimEntries);
            indices[Animator.StringToHash(parts[0])] = parameters.Count;
            parameters.Add((kind, parts.Length == 2 ? Number(parts[1]) : 0));
        }
    }

    private void AddNodes(AnimatorState[] states, AnimatorNode? parent)
    {
        foreach (var state in states)
        {
            var node = new AnimatorNode(state, parent);
            Nodes.Add(node);
            AddNodes(state.States, node);
        }
    }

    /// <summary>Where a way begins; nothing stands for any state.</summary>
    private AnimatorNode[]? Sources(AnimatorWay way) =>
        way.From == "any" ? null : [.. way.From.Split(',', StringSplitOptions.TrimEntries).Select(FindNamed).OfType<AnimatorNode>()];

    private static bool Leaves(AnimatorNode state, AnimatorNode[]? sources, AnimatorNode target) =>
        sources == null ? !state.IsWithin(target) : sources.Any(state.IsWithin);

    private AnimatorNode? FindNamed(string name)
    {
        var node = Find(Animator.StringToHash(name));
        if (node == null) Complain($"there is no state '{name}'");
        return node;
    }

    private AnimatorNode.Way? Resolve(string to, string when, float after, float blend)
    {
        if (FindNamed(to) is not { } target) return null;
        var conditions = new List<AnimatorNode.Condition>();
        foreach (var text in when.Split(" and ", StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (ReadCondition(text) is not { } condition) return null;
            conditions.Add(condition);
        }
        return new AnimatorNode.Way(target, [.. conditions], conditions.Count == 0 && after < 0 ? 1 : after, blend);
    }

    private AnimatorNode.Condition? ReadCondition(string text)
    {
        var sign = text.IndexOfAny(['=', '<', '>']);
        var isNot = text.StartsWith("not ", StringComparison.Ordinal);
        var name = (sign >= 0 ? text[..sign] : isNot ? text[4..] : text).Trim();
        if (!indices.TryGetValue(Animator.StringToHash(name), out var parameter))
        {
            Complain($"there is no parameter '{name}'");
            return null;
        }
        return sign >= 0 ? new(parameter, text[sign], Number(text[(sign + 1)..])) : new(parameter, isNot ? '=' : '!', 0);
    }

    private float Number(string text)
    {
        if (float.TryParse(text, CultureInfo.InvariantCulture, out var number)) return number;
        Complain($"'{text}' is no number");
        return 0;
    }

    private void Complain(string what) => EngineLog.Error($"Controller '{controller.Name}': {what}.", controller);
}
