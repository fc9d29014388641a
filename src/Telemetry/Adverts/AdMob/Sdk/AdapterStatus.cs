/*
 * Holds what one supplier reports at the start; State alone decides the network's status.
 */
namespace Vuro.ToolKit.AdvertisementService.AdMob.Sdk;

public sealed record AdapterStatus(AdapterState State, string Description, int Latency);
