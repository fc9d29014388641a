using Vuro.ToolKit.Utilities.Gui.Settings;

namespace Vuro.ToolKit.StandardMenus.Shared;

/// <summary>Gives the sheet behind a gate the colour of the effect settings.</summary>
public sealed class ParentalGateBackScreen : Behaviour
{
    private EffectSettings? effectSettings;

    private void Construct(EffectSettings effectSettings) => this.effectSettings = effectSettings;

    protected override void Start()
    {
        if (effectSettings != null && GetComponent<Renderer>()?.Material is { } material && material.HasProperty(ShaderProperty.Color))
            material.Color = effectSettings.parentalGateBackScreen.color;
    }
}
