namespace Vuro.ToolKit.AdvertisementService.AdMob.Sdk;

/// <param name="Value">In millionths of the currency.</param>
public sealed record AdValue(long Value, string CurrencyCode, AdValuePrecision Precision);
