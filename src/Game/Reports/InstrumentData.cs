namespace Game;

/// <summary>The tools with which the child has painted in a session.</summary>
public sealed class InstrumentData
{
    public bool Pencil { get; set; }
    public bool FeltPen { get; set; }
    public bool Fill { get; set; }
    public bool Eraser { get; set; }

    /// <summary>Patterns, in the order in which they are reported.</summary>
    public OrderedDictionary<BrushType, bool> Roller { get; } = NotUsed(
        BrushType.PatternDots, BrushType.PatternHearts, BrushType.PatternLine, BrushType.PatternStars,
        BrushType.PatternDonut, BrushType.PatternWave, BrushType.PatternClouds);

    public OrderedDictionary<BrushType, bool> Sticker { get; } = NotUsed(
        BrushType.StickerCrown, BrushType.StickerCherry, BrushType.StickerDiamond, BrushType.StickerBant,
        BrushType.StickerHeart, BrushType.StickerFlower, BrushType.StickerDonut);

    private static OrderedDictionary<BrushType, bool> NotUsed(params BrushType[] brushes) => new(brushes.Select(static b => KeyValuePair.Create(b, false)));
}
