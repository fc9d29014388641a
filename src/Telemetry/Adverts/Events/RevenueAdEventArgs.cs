namespace Vuro.ToolKit.AdvertisementService.Events;

/// <summary>An advert has earned something.</summary>
public sealed class RevenueAdEventArgs : AdEventArgs
{
    public RevenueAdEventArgs(string message) : base(message) { }

    public RevenueAdEventArgs(string adId, string networkName, string uniqueId, string message) : base(adId, networkName, uniqueId, message) { }

    public string CurrencyCode { get; set; } = "";

    /// <summary>In millionths of the currency.</summary>
    public double Revenue { get; set; }

    public string CountryCode { get; set; } = "";

    /// <summary>How sure the network is of the revenue.</summary>
    public string Precision { get; set; } = "";
}
