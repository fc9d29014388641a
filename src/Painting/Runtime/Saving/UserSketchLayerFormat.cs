namespace Vuro.ToolKit.Painting;

/// <summary>How an image lies in a ".painting" file. The numbers are stored there.</summary>
public enum UserSketchLayerFormat
{
    /// <summary>Not at all.</summary>
    None = 0,

    /// <summary>Pixel after pixel.</summary>
    Full = 1,

    /// <summary>With the length of each transparent stretch in place of its pixels.</summary>
    Compact = 2,
}
