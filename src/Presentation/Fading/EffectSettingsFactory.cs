using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.Utilities.Gui.Effects;

namespace Vuro.ToolKit.Utilities.Gui.Settings;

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
