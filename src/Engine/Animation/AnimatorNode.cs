namespace Vuro.Engine;

/// <summary>A state of an <see cref="AnimatorGraph"/>, or a group of states.</summary>
internal sealed class AnimatorNode(AnimatorState data, AnimatorNode? parent)
{
    public readonly AnimatorState Data = data;
    public readonly AnimatorNode? Parent = parent;
    public readonly string Tag = data.Tag != "" ? data.Tag : parent?.Tag ?? "";
    public readonly int NameHash = Animator.StringToHash(data.Name);
    public readonly int PathHash = Animator.StringToHash(PathOf(data, parent));

    /// <summary>Of a group: the member to begin with.</summary>
    public AnimatorNode? Start;

    /// <summary>Of a group: members to begin with, and their conditions.</summary>
    public Way[] Entries = [];

    /// <summary>The ways out, in the order in which they are tried.</summary>
    public Way[] Ways = [];

    public bool IsGroup => Data.States.Length > 0;

    public bool IsWithin(AnimatorNode group)
    {
        for (var node = this; node != null; node = node.Parent)
            if (node == group)
                return true;
        return false;
    }

    private static string PathOf(AnimatorState data, AnimatorNode? parent) =>
        $"{(parent == null ? "Base Layer" : PathOf(parent.Data, parent.Parent))}.{data.Name}";

    public sealed record Way(AnimatorNode To, Condition[] When, float After, float Blend);

    /// <param name="Sign">One of =, !, &lt; and &gt;.</param>
    public readonly record struct Condition(int Parameter, char Sign, float Value)
    {
        public bool Holds(float[] parameters) => Sign switch
        {
            '=' => parameters[Parameter] == Value,
            '!' => parameters[Parameter] != Value,
            '<' => parameters[Parameter] < Value,
            _ => parameters[Parameter] > Value,
        };
    }
}
