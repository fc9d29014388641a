namespace Vuro.ToolKit.CrossPromotion.Gallery;

/// <summary>An app's place in the row, in widths of a full-grown one.</summary>
internal class GalleryPlace
{
    /// <summary>0 to 1.</summary>
    public float Progress;

    /// <summary>Its width, and where its left edge is.</summary>
    public float Scale, Position;

    public float Center => Position + Scale / 2;

    /// <summary>Its icon and its banner are there.</summary>
    public virtual bool IsReady => true;
}
