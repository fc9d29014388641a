using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.AppConfiguration.Settings;
using Vuro.ToolKit.AppConfiguration.Utilities;
using Vuro.ToolKit.Utilities.Gui.Effects;

namespace Vuro.ToolKit.Utilities.Gui.Settings;

/// <summary>How the screen fades, and what lies behind views that cover it.</summary>
public sealed class EffectSettings : SettingsAsset
{
    public const string subPath = "Settings/", assetName = "EffectSettings";

    public FadingParams fading = new();
    public BackScreenParams parentalGateBackScreen = new(), crossPromoBannerBackScreen = new();

    /// <summary>Those for this platform and store; the usual ones where something is missing.</summary>
    public static EffectSettings GetEffectSettings(PrjSettings? prjSettings)
    {
        try
        {
            var name = ConfigAssetCreator.GetAssetNameForActivePlatform(assetName, prjSettings!.ActivePlatformSettings.AppStore);
            return ConfigAssetCreator.CreateFromResources<EffectSettings>(subPath, name);
        }
        catch (Exception e) when (e is NullReferenceException or KeyNotFoundException)
        {
            return new EffectSettings();
        }
    }
}

/// <summary>Loads the settings and hands them to the fader.</summary>
public sealed class EffectSettingsFactory(PrjSettings prjSettings)
{
    public EffectSettings Create()
    {
        var settings = EffectSettings.GetEffectSettings(prjSettings);
        ZvScreenFaderController.Init(settings);
        return settings;
    }
}
