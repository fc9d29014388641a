namespace Vuro.ToolKit.CrossPromotion.Settings;

/// <summary>Whether outlines are drawn, and in which colours.</summary>
public sealed class PromoUsageAnalyticsLog
{
    [Stored] private bool _drawIconBoundingBox;

    /// <summary>Those that it belongs to.</summary>
    public PromoSettings? promoSettings { get; init; }

    public Color iconIsVisibleColor = new(0, 1, 0, 1);
    public Color iconIsChangingStateColor = new(0.5f, 0.5f, 0.5f, 1);
    public Color iconIsHiddenColor = new(1, 0, 0, 1);
    public Color cameraColor = new(0, 1, 1, 1);
    public Color iconOverlappingObjectsColor = new(1, 0, 1, 1);

    public bool drawIconBoundingBox => _drawIconBoundingBox;
}
