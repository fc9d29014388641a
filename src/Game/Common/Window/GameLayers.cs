namespace Game;

/// <summary>Which cameras see what. Everything not named here belongs to the main camera.</summary>
public static class GameLayers
{
    /// <summary>What stays in its place on the screen.</summary>
    public const int Interface = 5;

    /// <summary>The page that is being turned away; it shows only above the roll.</summary>
    public const int OldPage = 6;

    /// <summary>What lies over both pages.</summary>
    public const int OverPages = 7;

    /// <summary>Shapes through which other things are seen; only mask cameras see these.</summary>
    public const int Masks = 8;

    /// <summary>Who looks into a mirror; the main camera sees it, too.</summary>
    public const int Mirrored = 9;

    /// <summary>Menus and gates, before everything else.</summary>
    public const int Menus = 10;

    /// <summary>What is there, and has its size, but is not to be seen.</summary>
    public const int Unseen = 11;
}
