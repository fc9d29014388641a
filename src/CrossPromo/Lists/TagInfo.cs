namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>An app in a priority list.</summary>
public sealed class TagInfo
{
    private const double LargestWeight = 100;

    public string tag = "";
    [Stored] private double weight;

    /// <summary>0 to 100; 0 hides the app. A larger one in a document counts as 100.</summary>
    public double Weight
    {
        get => Math.Min(weight, LargestWeight);
        set => weight = value is >= 0 and <= LargestWeight ? value
            : throw new ArgumentOutOfRangeException(nameof(value), "Weight must be in scope [0; 100]. Please, set a correct value.");
    }

    public TagInfo Copy() => new() { tag = tag, weight = weight };
}
