namespace Game;

/// <summary>A text of a panel. <see cref="PanelTexts"/> gives it its words and its size.</summary>
public sealed class PanelText : Component
{
    /// <summary>None for texts that somebody else writes.</summary>
    public string term = "";

    /// <summary>The height of its font when nothing has to shrink.</summary>
    public float size;

    /// <summary>What it has to fit into.</summary>
    public float width;

    public int lines = 1;

    /// <summary>All of a kind have one size.</summary>
    public string kind = "";

    /// <summary>Begins at its place, and ends there in languages that are read from the right.</summary>
    public bool beginsAtPlace;

    /// <summary>A key that is to be wide enough for it.</summary>
    public PanelKey? key;
}
