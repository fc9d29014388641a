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
