using Vuro.ToolKit.AdvertisementService.Interfaces;

namespace Game;

/// <summary>Decided when the program starts.</summary>
public sealed class AdsEnabledStatus(bool isEnabled) : IAdServiceStatus
{
    public bool IsEnabled => isEnabled;
}
