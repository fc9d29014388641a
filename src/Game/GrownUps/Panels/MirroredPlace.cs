using Vuro.ToolKit.Enums;
using Vuro.ToolKit.Legacy;

namespace Game;

/// <summary>Changes sides about the middle of its panel in languages that are read from the right. A thing that leans then leans the other way.</summary>
public sealed class MirroredPlace : BaseLangSwitcher
{
    /// <summary>Of the panel, as the place is counted.</summary>
    public float middle;

    /// <summary>Arrows are turned round, too.</summary>
    public bool isTurned;

    [Stored] private float place, lean, areaOffset;

    public void SetUp(float panelMiddle)
    {
        middle = panelMiddle;
        place = GetComponent<RectTransform>()!.AnchoredPosition.X;
        lean = Transform.LocalEulerAngles.Z;
        areaOffset = GetComponent<BoxCollider2D>()?.Offset.X ?? 0;
    }

    protected override void OnChangeLangUI(QuentaAppUILang newLang)
    {
        var rect = GetComponent<RectTransform>()!;
        rect.AnchoredPosition = rect.AnchoredPosition with { X = Localisation.IsRightToLeft ? 2 * middle - place : place };
        if (lean != 0) Transform.LocalEulerAngles = Transform.LocalEulerAngles with { Z = Localisation.IsRightToLeft ? -lean : lean };
        if (GetComponent<BoxCollider2D>() is { } area) area.Offset = area.Offset with { X = Localisation.IsRightToLeft ? -areaOffset : areaOffset };
        if (isTurned) Transform.LocalScale = Transform.LocalScale with { X = MathF.Abs(Transform.LocalScale.X) * (Localisation.IsRightToLeft ? -1 : 1) };
    }
}
