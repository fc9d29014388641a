using Vuro.ToolKit.Enums;
using Vuro.ToolKit.Legacy;

namespace Game;

/// <summary>Keeps a stroke of paint as long as the name on it, with its outer end in its place.</summary>
public sealed class LanguageTag : BaseLangSwitcher
{
    private const float Margin = 50 * WindowLayout.Pixel;

    [Stored] private RectTransform stroke = null!;
    [Stored] private Label name = null!;

    public void SetUp(RectTransform stroke, Label name) => (this.stroke, this.name) = (stroke, name);

    protected override void OnChangeLangUI(QuentaAppUILang newLang)
    {
        stroke.Width = name.TextRect.Width + Margin;
        var middle = Localisation.IsRightToLeft ? stroke.Width / 2 : -stroke.Width / 2;
        stroke.AnchoredPosition = name.RectTransform.AnchoredPosition = new Vector2(middle, 0);
        stroke.GetComponent<SelfDrawing>()?.Draw();
    }
}
