using System.Globalization;

namespace Vuro.ToolKit.CrossPromotion.Service.AnalyticsAndSettings;

/// <summary>When an icon counts as seen. All is zero until <see cref="ParseAnalyticsKey"/>.</summary>
public sealed class CPIconRemoteSettings(CPRemoteSettings remoteSettings)
{
    private bool _parsedAnalyticsKey;

    /// <summary>Takes the touch area or the picture for the icon's size.</summary>
    public enum BoundsType { Collider = 0, Visual = 1 }

    /// <summary>The part of the icon that must be seen; 0 reports none.</summary>
    public float visibilityProportion { get; private set; }

    /// <summary>In seconds.</summary>
    public float visibilityMinTime { get; private set; }

    public BoundsType visibilityBoundsType { get; private set; }

    /// <summary>Shows developers the outlines.</summary>
    public bool enableTestDrawBounds { get; private set; }

    public bool enableVisibilityAnalytics => visibilityProportion > 0;

    /// <summary>To be called before the first icon is made; further calls do nothing.</summary>
    public void ParseAnalyticsKey()
    {
        if (_parsedAnalyticsKey) return;
        _parsedAnalyticsKey = true;
        var values = Parse.String(remoteSettings.IconAnalytics.Value);
        var (proportion, time, bounds, draw) = (0.5f, 1f, BoundsType.Visual, false);
        if (values.TryGetValue("percents", out var text) && int.TryParse(text, CultureInfo.InvariantCulture, out var percents))
            proportion = Math.Clamp(percents, 0, 100) / 100f;
        if (values.TryGetValue("minTime", out text) && Parse.Float(text, out var seconds)) time = seconds;
        if (values.TryGetValue("bounds", out text)) Parse.Enum(text, ref bounds);
        if (Host.IsDebugBuild && values.TryGetValue("testDrawBounds", out text)) Parse.Bool(text, ref draw);
        (visibilityProportion, visibilityMinTime, visibilityBoundsType, enableTestDrawBounds) = (proportion, time, bounds, draw);
    }
}
