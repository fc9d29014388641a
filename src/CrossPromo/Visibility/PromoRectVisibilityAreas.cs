namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>A share of an area that must be seen, and what may be covered then.</summary>
public sealed class PromoRectVisibilityAreas(float proportion)
{
    public float minVisibleArea { get; private set; }
    public float maxOverlappedArea { get; private set; }

    public void Refresh(float fullArea) => (minVisibleArea, maxOverlappedArea) = (proportion * fullArea, fullArea - proportion * fullArea);

    public PromoRectVisibilityAreas Copy() => new(proportion);
}
