namespace Vuro.ToolKit.CrossPromotion.Settings;

/// <summary>What is drawn around icons: for the reports of seen icons, and for the animation that depends on it.</summary>
public sealed class PromoUsageLog(PromoSettings owner)
{
    public PromoUsageAnalyticsLog analytics = new() { promoSettings = owner }, animation = new() { promoSettings = owner };
}
