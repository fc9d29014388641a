namespace Vuro.ToolKit.LegacyInput.Inject;

/// <summary>Binds the pointer's services.</summary>
public sealed class LegacyInputInjection(ServiceContainer container)
{
    public LegacyInputInjection BindLegacyInputInstaller()
    {
        container.BindWithInterfaces<InputInitializer>().AtStart();
        return this;
    }
}

public static class IInputInjectExtension
{
    public static LegacyInputInjection DiLegacyInput(this ServiceContainer container) => new(container);
}
