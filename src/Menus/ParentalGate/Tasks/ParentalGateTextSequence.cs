namespace Vuro.ToolKit.StandardMenus.ParentalGate.UIView;

/// <summary>A row of places that fill with what the user types.</summary>
public sealed class ParentalGateTextSequence
{
    public ParentalGateTextWithPlaceholder[] TextPlaces = [];

    private int filled;

    public void Add(string text)
    {
        if (filled < TextPlaces.Length) TextPlaces[filled++].Show(text);
    }

    public void RemoveLastAdded()
    {
        if (filled > 0) TextPlaces[--filled].Show("");
    }

    public void Clear()
    {
        while (filled > 0) RemoveLastAdded();
    }
}

public sealed class ParentalGateTextWithPlaceholder
{
    public Label text = null!;

    /// <summary>Shows while the place is empty.</summary>
    public SceneObject? placeholderSceneObject;

    internal void Show(string shown)
    {
        text.Text = shown;
        placeholderSceneObject?.SetActive(shown == "");
    }
}
