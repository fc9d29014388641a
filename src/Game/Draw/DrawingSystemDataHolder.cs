using Vuro.ToolKit.Core.Engine.Serialization;

namespace Game;

/// <summary>The colours of each theme, and the materials with which stickers and patterns are painted.</summary>
public sealed class DrawingSystemDataHolder : SettingsAsset
{
    [Stored] private SerializableDictionaryBase<ActivityTheme, ColorPalette> colorPalettes = [];
    [Stored] private List<BrushData> brushesData = [];

    public IReadOnlyDictionary<ActivityTheme, ColorPalette> ColorPalettes => colorPalettes;
    public IReadOnlyList<BrushData> BrushesData => brushesData;

    /// <exception cref="InvalidOperationException">The asset names no material for this brush.</exception>
    public Material MaterialOf(BrushType brush) => brushesData.First(b => b.BrushType == brush).BrushMaterial;
}

public sealed class ColorPalette
{
    /// <summary>What the rainbow paints with.</summary>
    public Gradient? Gradient;

    /// <summary>Of pencils and markers.</summary>
    public ColorData[] PencilColors = [];

    public ColorData[] FillingColors = [];
}

public sealed class BrushData
{
    [Stored] private BrushType brushType;
    [Stored] private Material brushMaterial = null!;

    public BrushType BrushType => brushType;
    public Material BrushMaterial => brushMaterial;
}
