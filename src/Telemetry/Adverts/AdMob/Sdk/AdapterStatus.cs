namespace Vuro.ToolKit.AdvertisementService.AdMob.Sdk;

public sealed record AdapterStatus(AdapterState State, string Description, int Latency);

public enum AdapterState { NotReady = 0, Ready = 1 }
