namespace Vuro.ToolKit.AdvertisementService.Interfaces;

/// <summary>A full-screen advert that rewards the one who watches it.</summary>
public interface IRewardAd : IAd;
