namespace Game;

/// <summary>The moments at which an advert may come between two screens.</summary>
[Flags]
public enum InterstitialSource
{
    /// <summary>From the choice to drawing or play.</summary>
    Start = 1,

    /// <summary>On the way home.</summary>
    Finish = 2,

    /// <summary>From drawing to play.</summary>
    BeforeGame = 4,
}
