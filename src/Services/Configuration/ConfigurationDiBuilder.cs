namespace Vuro.ToolKit.Core.Configuration.Inject;

/// <summary>Carries the container along the chain of bindings that make up the configuration.</summary>
public sealed class ConfigurationDiBuilder(ServiceContainer container)
{
    public ServiceContainer Container { get; } = container;
}
