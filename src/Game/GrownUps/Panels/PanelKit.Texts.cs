namespace Game;

/// <content>Texts.</content>
public static partial class PanelKit
{
    /// <param name="y">The middle of the text or, with more than one line, of its first line.</param>
    /// <param name="width">What it has to fit into.</param>
    public static PanelText AddText(string term, Transform parent, float size, float x, float y, float width, int lines = 1, string kind = "")
    {
        var rect = WindowLayout.Add(term == "" ? "Text" : term, parent, x, y, width, lines * size * 1.25f);
        var label = rect.Object.AddComponent<Label>();
        (label.FontSize, label.Color) = (size * WindowLayout.Pixel, GameColors.Ink);
        if (lines > 1)
        {
            (label.Alignment, rect.Pivot) = (new Vector2(0.5f, 1), new Vector2(0.5f, 1));
            rect.AnchoredPosition = new Vector2(x, -y + size * 0.625f) * WindowLayout.Pixel;
        }
        var text = rect.Object.AddComponent<PanelText>();
        (text.term, text.size, text.width, text.lines, text.kind) = (term, size * WindowLayout.Pixel, width * WindowLayout.Pixel, lines, kind == "" ? term : kind);
        return text;
    }

    /// <summary>A text that begins at x.</summary>
    public static PanelText AddTextFrom(string term, Transform parent, float size, float x, float y, float width, string kind = "")
    {
        var text = AddText(term, parent, size, x, y, width, 1, kind);
        text.beginsAtPlace = true;
        return text;
    }
}
