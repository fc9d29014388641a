namespace Vuro.ToolKit.AdvertisementService.AdMob.Sdk;

/// <summary>What all adverts have to keep to.</summary>
public sealed record RequestConfiguration(
    IReadOnlyList<string> TestDeviceIds, AgeTag ChildDirected, AgeTag UnderAgeOfConsent, string MaxAdContentRating);
