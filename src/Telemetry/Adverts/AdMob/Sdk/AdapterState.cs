/*
 * Tells whether a supplier can serve; a single Ready one makes the network IsReady.
 */
namespace Vuro.ToolKit.AdvertisementService.AdMob.Sdk;

public enum AdapterState { NotReady = 0, Ready = 1 }
