using Vuro.ToolKit.Enums;
using Vuro.ToolKit.Legacy;

namespace Game;

/// <summary>Writes all texts below its object in the chosen language. What is too long is wrapped, and then all of its kind shrink.</summary>
public sealed class PanelTexts : BaseLangSwitcher
{
    private const float LeastScale = 0.75f, ScaleStep = 0.05f;

    /// <summary>From line to line, in heights of the font.</summary>
    private const float Pitch = 1.25f;

    protected override void OnChangeLangUI(QuentaAppUILang newLang)
    {
        foreach (var kind in Object.GetComponentsInChildren<PanelText>(includeInactive: true).GroupBy(t => t.kind))
        {
            var texts = kind.Select(t => (Text: t, Label: t.GetComponent<Label>()!)).ToList();
            foreach (var (text, label) in texts) Write(text, label);
            var scale = 1f;
            while (scale > LeastScale && !texts.TrueForAll(t => Fits(t.Text, t.Label))) SetSize(texts, scale -= ScaleStep);
            foreach (var (text, label) in texts) text.key?.MakeRoomFor(label.TextRect.Width);
        }
    }

    private static void Write(PanelText text, Label label)
    {
        if (text.term != "")
        {
            label.Text = Localisation.Translate(text.term);
            if (label.Text == "") EngineLog.Error($"There is no text '{text.term}' in {Localisation.Language}.", text);
        }
        label.FontSize = text.size;
        label.LineSpacing = (Pitch - Fonts.LineHeight) * 100;
        if (text.beginsAtPlace) label.Alignment = label.RectTransform.Pivot = new Vector2(Localisation.IsRightToLeft ? 1 : 0, 0.5f);
    }

    private static void SetSize(List<(PanelText Text, Label Label)> texts, float scale)
    {
        foreach (var (text, label) in texts) label.FontSize = text.size * scale;
    }

    private static bool Fits(PanelText text, Label label) =>
        label.TextRect is var found && found.Width <= text.width + 1 && found.Height <= (text.lines + 0.5f) * Pitch * label.FontSize;
}
