namespace Vuro.ToolKit.CrossPromotion.Settings;

/// <summary>What is drawn around icons: for the reports of seen icons, and for the animation that depends on it.</summary>
public sealed class PromoUsageLog
{
    public PromoUsageAnalyticsLog analytics = new(), animation = new();
}
