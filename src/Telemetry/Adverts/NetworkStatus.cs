/*
 * Numbers the states of a network so that an unset field reads as Undefine.
 */
namespace Vuro.ToolKit.AdvertisementService.Enums;

public enum NetworkStatus { Undefine = 0, Created = 1, InProgressInitialization = 2, IsReady = 3, Broken = 4 }
