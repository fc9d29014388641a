using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.Utilities.Gui.Effects;
using Vuro.ToolKit.Utilities.Gui.Settings;

namespace Vuro.ToolKit.Utilities.Gui.Inject;

/// <summary>Binds the screen's effects.</summary>
public sealed class GuiInject(ServiceContainer container)
{
    public GuiInject BindGui()
    {
        Resources.RegisterTemplate(ZvScreenFaderController.TemplatePath, static () => new SceneObject("ZvScreenFader").AddComponent<ZvScreenFader>().Object);
        // At the start, so that the first fade finds its settings.
        container.Bind<EffectSettings>().ToFactory(static s => new EffectSettingsFactory(s.Resolve<PrjSettings>()).Create()).AtStart();
        return this;
    }
}

public static class GuiInjectExtension
{
    public static GuiInject DiGui(this ServiceContainer container) => new(container);
}
