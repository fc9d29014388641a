namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>The box of an icon, with how much of it must be seen for it to count as visible.</summary>
public sealed class PromoIconBounds : PromoObjectBounds
{
    private readonly PromoRectVisibilityAreas _toVisibleStateArea, _toHiddenStateArea;

    /// <param name="toVisibleAreaProportion">The icon becomes visible once so much of it is seen.</param>
    /// <param name="toHiddenAreaProportion">It becomes hidden once more than so much of it is not.</param>
    public PromoIconBounds(Bounds bounds, SceneObject gObj, float toVisibleAreaProportion, float toHiddenAreaProportion) : base(bounds, gObj)
    {
        (_toVisibleStateArea, _toHiddenStateArea) = (new(toVisibleAreaProportion), new(1 - toHiddenAreaProportion));
        RefreshAreas();
    }

    public PromoIconBounds(PromoIconBounds promoBounds, SceneObject gObj) : base(promoBounds, gObj)
    {
        (_toVisibleStateArea, _toHiddenStateArea) = (promoBounds._toVisibleStateArea.Copy(), promoBounds._toHiddenStateArea.Copy());
        RefreshAreas();
    }

    public override bool Refresh(bool forceRefresh = false)
    {
        if (!base.Refresh(forceRefresh)) return false;
        RefreshAreas();
        return true;
    }

    /// <summary>What decides whether the icon changes to that state.</summary>
    public PromoRectVisibilityAreas GetAreaForNewState(bool toVisible) => toVisible ? _toVisibleStateArea : _toHiddenStateArea;

    // The base class measures the box before the areas exist.
    private void RefreshAreas()
    {
        _toVisibleStateArea?.Refresh(rect.Width * rect.Height);
        _toHiddenStateArea?.Refresh(rect.Width * rect.Height);
    }
}

/// <summary>A share of an area that must be seen, and what may be covered then.</summary>
public sealed class PromoRectVisibilityAreas(float proportion)
{
    public float minVisibleArea { get; private set; }
    public float maxOverlappedArea { get; private set; }

    public void Refresh(float fullArea) => (minVisibleArea, maxOverlappedArea) = (proportion * fullArea, fullArea - proportion * fullArea);

    public PromoRectVisibilityAreas Copy() => new(proportion);
}
