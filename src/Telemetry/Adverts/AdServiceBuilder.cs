namespace Vuro.ToolKit.AdvertisementService.Services;

public sealed class AdServiceBuilder(ServiceContainer container) : IAdServiceBuilder
{
    public ServiceContainer Container { get; } = container;
}
