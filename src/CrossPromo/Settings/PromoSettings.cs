using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.AppConfiguration.Utilities;

namespace Vuro.ToolKit.CrossPromotion.Settings;

/// <summary>How a game deals with the icons of other apps, for one platform and store.</summary>
public sealed class PromoSettings : SettingsAsset
{
    /// <summary>Seconds without downloads after the language has changed.</summary>
    public int loadNewLangDelay = 60;

    /// <summary>Seconds for which an icon that nobody shows stays loaded.</summary>
    public int unloadUnusedPromoDelay = 120;

    public IconMovementType iconMovementType = IconMovementType.Static;
    public IconAnimationControlType iconAnimationControlType = IconAnimationControlType.Auto;

    /// <summary>Outlines for developers who look at what counts as seen.</summary>
    public PromoUsageLog drawIconBoundingBoxes;

    public PromoSettings() => drawIconBoundingBoxes = new(this);

    public static PromoSettings GetPromoSettings(PrjSettings prjSettings) =>
        ConfigAssetCreator.CreateFromResources<PromoSettings>("Settings/", prjSettings.GetAssetNameToActivePlatform(nameof(PromoSettings)));
}

/// <summary>Loads the settings of the running platform and store.</summary>
public sealed class PromosettingsFactory(PrjSettings prjSettings)
{
    public PromoSettings Create() => PromoSettings.GetPromoSettings(prjSettings);
}

/// <summary>A dynamic icon may leave the screen or be covered, so whether it is seen is measured; a static one stays where it was put.</summary>
public enum IconMovementType { Static = 0, Dynamic = 1 }

/// <summary>Who starts an icon's background animation: the icon itself, or the game.</summary>
public enum IconAnimationControlType { Auto = 0, ManualBckg = 1 }

/// <summary>What is drawn around icons: for the reports of seen icons, and for the animation that depends on it.</summary>
public sealed class PromoUsageLog(PromoSettings owner)
{
    public PromoUsageAnalyticsLog analytics = new() { promoSettings = owner }, animation = new() { promoSettings = owner };
}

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
