using Vuro.ToolKit.AdvertisementService.Interfaces;

namespace Game;

/// <summary>Whether there are adverts at all, which is decided when the program starts.</summary>
public sealed class AdsEnabledStatus(bool isEnabled) : IAdServiceStatus
{
    public bool IsEnabled => isEnabled;
}
