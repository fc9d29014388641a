namespace Vuro.Engine;

public sealed partial class Animator
{
    /// <summary>Tells all that is left and entered on the way, outermost first, and returns the state at its end.</summary>
    private AnimatorNode Enter(AnimatorNode target, AnimatorNode? from)
    {
        var before = endings;
        while (from != null && (from == target || !target.IsWithin(from)))
        {
            Tell(from, static b => b.OnExit());
            from = from.Parent;
        }
        EnterBelow(target, from);
        while (target.IsGroup && endings == before)
        {
            var choice = target.Start!;
            foreach (var entry in target.Entries)
            {
                if (!Holds(entry.When)) continue;
                choice = entry.To;
                break;
            }
            EnterBelow(choice, target);
            target = choice;
        }
        return target;
    }

    private void EnterBelow(AnimatorNode node, AnimatorNode? group)
    {
        if (node.Parent != null && node.Parent != group) EnterBelow(node.Parent, group);
        Tell(node, static b => b.OnEnter());
    }

    /// <summary>Ends all states without a way to another.</summary>
    private void LeaveAll()
    {
        for (var node = next.State ?? current.State; node != null; node = node.Parent) Tell(node, static b => b.OnDisable());
        current = next = default;
        endings++;
    }

    private void Tell(AnimatorNode node, Action<StateBehaviour> call)
    {
        if (node.Data.Behaviours.Length == 0) return;
        if (!behaviours.TryGetValue(node, out var list))
        {
            list = [.. node.Data.Behaviours.Select(ObjectCopier.CopyData)];
            foreach (var behaviour in list) behaviour.Animator = this;
            behaviours.Add(node, list);
        }
        foreach (var behaviour in list) Guard.Run(behaviour, call);
    }
}
