namespace Vuro.ToolKit.AdvertisementService.AdMob.Configurations;

/// <summary>The program's places for adverts of AdMob.</summary>
public sealed class AdmobAdIds : AdIds;
