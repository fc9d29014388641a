namespace Vuro.ToolKit.AdvertisementService.Services;

/// <summary>Carries the container along the chain of bindings that make up the adverts.</summary>
public interface IAdServiceBuilder
{
    ServiceContainer Container { get; }
}

public sealed class AdServiceBuilder(ServiceContainer container) : IAdServiceBuilder
{
    public ServiceContainer Container { get; } = container;
}
