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

    private float PlaceNow => Localisation.IsRightToLeft ? 2 * middle - place : place;

    /// <summary>To where it changes sides no more.</summary>
    public float WayToMiddle => middle - place;

    public void SetUp(float panelMiddle)
    {
        middle = panelMiddle;
        place = GetComponent<RectTransform>()!.AnchoredPosition.X;
        lean = Transform.LocalEulerAngles.Z;
        areaOffset = GetComponent<BoxCollider2D>()?.Offset.X ?? 0;
    }

    /// <param name="way">As it is in languages that are read from the left.</param>
    public void MoveBy(Vector2 way)
    {
        place += way.X;
        var rect = GetComponent<RectTransform>()!;
        rect.AnchoredPosition = new Vector2(PlaceNow, rect.AnchoredPosition.Y + way.Y);
    }

    protected override void OnChangeLangUI(QuentaAppUILang newLang)
    {
        var rect = GetComponent<RectTransform>()!;
        rect.AnchoredPosition = rect.AnchoredPosition with { X = PlaceNow };
        if (lean != 0) Transform.LocalEulerAngles = Transform.LocalEulerAngles with { Z = Localisation.IsRightToLeft ? -lean : lean };
        if (GetComponent<BoxCollider2D>() is { } area) area.Offset = area.Offset with { X = Localisation.IsRightToLeft ? -areaOffset : areaOffset };
        if (isTurned) Transform.LocalScale = Transform.LocalScale with { X = MathF.Abs(Transform.LocalScale.X) * (Localisation.IsRightToLeft ? -1 : 1) };
    }
}
