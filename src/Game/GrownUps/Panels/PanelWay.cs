namespace Game;

/// <summary>Lets a panel come from below the window, however high that is, and leave there again.</summary>
public sealed class PanelWay : Component
{
    /// <summary>Written by the clips of the menu: 0 in its place, 1 a whole window lower.</summary>
    public float Share
    {
        get;
        set
        {
            field = value;
            Transform.LocalPosition = Transform.LocalPosition with { Y = -value * WindowHeight };
        }
    }

    /// <summary>In units of the menu.</summary>
    public float WindowHeight { get; set; }
}
