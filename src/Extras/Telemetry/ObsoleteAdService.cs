using Vuro.ToolKit.AdvertisementService.Interfaces;
using Vuro.ToolKit.Singletons;

namespace Vuro.ToolKit.AdvertisementService.Services;

public interface IObsoleteAdService
{
    IAdService DefaultInstance { get; set; }
}

/// <summary>The advert service as older scenes look for it: on a scene object of its own.</summary>
public sealed class ObsoleteAdService : GlobalSingletonBehaviourDI<ObsoleteAdService>, IObsoleteAdService
{
    public IAdService DefaultInstance { get; set; } = null!;

    private void Construct(IAdService adService) => DefaultInstance = adService;
}
