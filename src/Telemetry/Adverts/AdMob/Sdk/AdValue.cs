namespace Vuro.ToolKit.AdvertisementService.AdMob.Sdk;

/// <param name="Value">In millionths of the currency.</param>
public sealed record AdValue(long Value, string CurrencyCode, AdValuePrecision Precision);

public enum AdValuePrecision { Unknown = 0, Estimated = 1, PublisherProvided = 2, Precise = 3 }
