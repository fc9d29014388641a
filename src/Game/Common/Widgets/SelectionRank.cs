namespace Game;

/// <summary>Says when keys come to a button. Those without it come in the order in which one reads.</summary>
public sealed class SelectionRank : Component
{
    /// <summary>What a menu is there for; keys begin with it.</summary>
    public bool isFirst;

    /// <summary>A way out or on, after all that can be answered.</summary>
    public bool isLast;
}

/// <summary>Tab comes to all buttons below its object, in the order in which they were built, before it goes on.</summary>
public sealed class SelectionGroup : Component;
