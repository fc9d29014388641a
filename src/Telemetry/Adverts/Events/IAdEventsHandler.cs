namespace Vuro.ToolKit.AdvertisementService.EventHandlers;

/// <summary>Is told by every advert when it begins to load.</summary>
public interface IAdEventsHandler
{
    void OnStartLoad(object sender, AdEventArgs args);
}
