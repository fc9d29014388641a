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
            Place();
        }
    }

    /// <summary>In units of the menu, which may learn it only after its clip has begun.</summary>
    public float WindowHeight
    {
        get;
        set
        {
            field = value;
            Place();
        }
    }

    private void Place() => Transform.LocalPosition = Transform.LocalPosition with { Y = -Share * WindowHeight };
}
