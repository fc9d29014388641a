/*
 * Turns the remote texts for icon and banner animation into PromoAnimationSettings. Each text is
 * parsed by ParseAnimationKey when its property is first read, and the result is kept in a field.
 * Parsing the icon text also fills the two visibility fields, so their getters go through
 * iconSettings first.
 */
using System.Globalization;

namespace Vuro.ToolKit.CrossPromotion.Service.AnalyticsAndSettings;

/// <summary>How icons and banners move. Read at first use; later remote values count from the next run on.</summary>
public sealed class CPAnimRemoteSettings(CPRemoteSettings remoteSettings)
{
    private readonly ILog logger = LogFactory.CreateFor<CPAnimRemoteSettings>(LogConstants.PromoUsageLogAnimation);
    private PromoAnimationSettings? _iconSettings, _bannerSettings;
    /// <summary>
    /// This default and the next one hold unless the icon text overrides them.
    /// </summary>
    private bool _tieIconAnimToVisibility = true;
    private float _visibilityProportion = 0.2f;

    public PromoAnimationSettings iconSettings => _iconSettings ??= ParseAnimationKey(remoteSettings.IconAnimation.Value, isIcon: true);

    public PromoAnimationSettings bannerSettings => _bannerSettings ??= ParseAnimationKey(remoteSettings.BannerAnimation.Value, isIcon: false);

    /// <summary>Icons move only while they are seen.</summary>
    public bool tieIconAnimToVisibility
    {
        get
        {
            // Read for its side effect: it parses the icon text, which may change the field
            // returned below. Without it, an early caller would get the default.
            _ = iconSettings;
            return _tieIconAnimToVisibility;
        }
    }

    /// <summary>The part of an icon that must be seen for it to start moving.</summary>
    public float visibilityProportion
    {
        get
        {
            _ = iconSettings;
            return _visibilityProportion;
        }
    }

    /// <summary>
    /// For example, "intro=0, bckgDelay=5-2" turns the intro off, leaves the background on and
    /// gives a background delay of [2, 5].
    /// </summary>
    private PromoAnimationSettings ParseAnimationKey(string remoteValue, bool isIcon)
    {
        // The Parse calls write to their target only on success, so these defaults remain for
        // missing or unreadable parts.
        var settings = new PromoAnimationSettings { useIntro = true, useBckg = true, switchDelay = new(0.5f), bckgDelay = new(1, 3) };
        var values = Parse.String(remoteValue);
        if (values.TryGetValue("intro", out var intro)) Parse.Bool(intro, ref settings.useIntro);
        if (values.TryGetValue("bckg", out var bckg)) Parse.Bool(bckg, ref settings.useBckg);
        if (settings.useBckg)
        {
            // The switch delay lies between intro and background, so it is read only when both
            // play.
            if (settings.useIntro && values.TryGetValue("switchDelay", out var pause)) Parse.Interval(pause, ref settings.switchDelay);
            if (values.TryGetValue("bckgDelay", out pause)) Parse.Interval(pause, ref settings.bckgDelay);
        }
        // Only the icon text may write the shared visibility fields; a banner text with the same
        // names changes nothing.
        if (isIcon)
        {
            if (values.TryGetValue("tieToVisibility", out var tie)) Parse.Bool(tie, ref _tieIconAnimToVisibility);
            // Clamping keeps the proportion between 0.01 and 1: 35 gives 0.35, 0 gives 0.01 and
            // 150 gives 1.
            if (_tieIconAnimToVisibility && values.TryGetValue("percents", out var text) && int.TryParse(text, CultureInfo.InvariantCulture, out var percents))
                _visibilityProportion = Math.Clamp(percents, 1, 100) / 100f;
        }
        logger.Info(Describe(settings, isIcon));
        return settings;
    }

    /// <summary>
    /// Leaves out settings that have no effect, such as the switch delay without an intro.
    /// </summary>
    private string Describe(PromoAnimationSettings settings, bool isIcon)
    {
        var lines = new List<string> { (isIcon ? "icon" : "banner") + " settings:", $"   * intro = {settings.useIntro}" };
        if (settings.useIntro && settings.useBckg) lines.Add($"   * switch delay = {settings.switchDelay}");
        lines.Add($"   * bckg = {settings.useBckg}");
        if (settings.useBckg) lines.Add($"   * bckg delay = {settings.bckgDelay}");
        if (isIcon && !settings.disabled)
        {
            lines.Add($"   * tie to visibility = {_tieIconAnimToVisibility}");
            if (_tieIconAnimToVisibility) lines.Add(FormattableString.Invariant($"   * visibility proportion = {_visibilityProportion}"));
        }
        return string.Join('\n', lines);
    }
}
