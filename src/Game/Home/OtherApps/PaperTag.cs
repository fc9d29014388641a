using Vuro.ToolKit.Enums;
using Vuro.ToolKit.Legacy;

namespace Game;

/// <summary>A strip of paper with a word on it, as wide as the word is in the chosen language.</summary>
public sealed class PaperTag : BaseLangSwitcher
{
    private const float Height = 48, Margin = 30, Corners = 44, TextSize = 22;

    public string term = "";
    public Label word = null!;
    public Picture paper = null!;

    public static PaperTag Add(string name, Transform parent, string term)
    {
        using var hold = Scenes.HoldWakes();
        var tag = new SceneObject(name, parent).AddComponent<PaperTag>();
        tag.term = term;
        tag.word = new SceneObject("Word", tag.Transform).AddComponent<Label>();
        tag.word.Transform.LocalPosition = new Vector3(0, 2 * WindowLayout.Pixel, -1);
        (tag.word.FontSize, tag.word.Color, tag.word.Wraps) = (TextSize * WindowLayout.Pixel, GameColors.Ink, false);
        tag.paper = new SceneObject("Paper", tag.Transform).AddComponent<Picture>();
        (tag.paper.Art, tag.paper.Corners, tag.paper.TakesPointers) = (WindowLayout.Load("promo-tag"), Corners, false);
        tag.Write();
        return tag;
    }

    protected override void OnChangeLangUI(QuentaAppUILang newLang) => Write();

    private void Write()
    {
        word.Text = Localisation.Translate(term);
        paper.RectTransform.Size = new Vector2(word.TextRect.Width + 2 * Margin * WindowLayout.Pixel, Height * WindowLayout.Pixel);
    }
}
