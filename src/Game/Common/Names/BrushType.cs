namespace Game;

/// <summary>The stickers and patterns. The numbers are stored in settings.</summary>
public enum BrushType
{
    None = 0,
    PatternClouds = 1,
    PatternDonut = 2,
    PatternDots = 3,
    PatternHearts = 4,
    PatternLine = 5,
    PatternStars = 6,
    PatternWave = 7,
    StickerBant = 8,
    StickerCherry = 9,
    StickerCrown = 10,
    StickerDiamond = 11,
    StickerDonut = 12,
    StickerFlower = 13,
    StickerHeart = 14,
}
