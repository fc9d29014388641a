namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>A box that stays where it is, or follows an object.</summary>
public class PromoObjectBounds : PromoBounds
{
    /// <summary>None for a box that stays.</summary>
    private readonly SceneObject? _gObj;

    private readonly Vector3 _baseSize, _baseCenterShift, _baseLossyScale;
    private Vector3 _previousPosition, _previousScale;

    /// <summary>One that stays.</summary>
    public PromoObjectBounds(Bounds bounds) => Take(bounds.Center, bounds.Size);

    /// <summary>One that moves and grows along with an object.</summary>
    public PromoObjectBounds(Bounds bounds, SceneObject gObj)
    {
        (_gObj, _baseSize, _baseLossyScale) = (gObj, bounds.Size, gObj.Transform.WorldScale);
        _baseCenterShift = bounds.Center - gObj.Transform.Position;
        Refresh(forceRefresh: true);
    }

    /// <summary>The same box around another object.</summary>
    public PromoObjectBounds(PromoObjectBounds promoBounds, SceneObject gObj)
    {
        (_gObj, _baseSize, _baseLossyScale, _baseCenterShift) = (gObj, promoBounds._baseSize, promoBounds._baseLossyScale, promoBounds._baseCenterShift);
        Refresh(forceRefresh: true);
    }

    protected override bool _stopProcessing => _gObj is { IsAlive: false } or { IsActiveInHierarchy: false };

    /// <summary>The box around what an object shows.</summary>
    /// <param name="includeChildren">Also around all that is on below it.</param>
    public static PromoObjectBounds Of(SceneObject gObj, bool isStatic, bool includeChildren)
    {
        var bounds = includeChildren ? CrossUtils.GetBoundsOfObjectGroup(gObj) : CrossUtils.GetRendBounds(gObj);
        return isStatic ? new(bounds) : new(bounds, gObj);
    }

    public override bool Refresh(bool forceRefresh = false)
    {
        if (_gObj == null || _stopProcessing) return false;
        var (position, scale) = (_gObj.Transform.Position, _gObj.Transform.WorldScale);
        if (!forceRefresh && position == _previousPosition && scale == _previousScale) return false;
        (_previousPosition, _previousScale) = (position, scale);
        var growth = scale / _baseLossyScale;
        Take(position + growth * _baseCenterShift, growth * _baseSize);
        return true;
    }

    /// <param name="intersectionArea">How much of the icon lies behind this box.</param>
    public bool Overlaps(PromoIconBounds iconBounds, out float intersectionArea)
    {
        intersectionArea = 0;
        return !_stopProcessing && zMin <= iconBounds.zMax && AreOverlapping(rect, iconBounds.rect, out intersectionArea);
    }

    private void Take(Vector3 center, Vector3 size)
    {
        rect = new Rect(center.X - size.X / 2, center.Y - size.Y / 2, size.X, size.Y);
        (zMin, zMax) = (center.Z - size.Z / 2, center.Z + size.Z / 2);
    }
}
