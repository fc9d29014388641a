namespace Vuro.ToolKit.AdvertisementService.Events;

/// <summary>Times are UTC ticks.</summary>
public class AdEventArgs(string message) : EventArgs
{
    public AdEventArgs(string adId, string networkName, string uniqueId, string message) : this(message)
    {
        AdId = adId;
        NetworkName = networkName;
        UniqueId = uniqueId;
    }

    /// <summary>The unit that the advert fills.</summary>
    public string AdId { get; } = "";

    /// <summary>Why something failed; else empty.</summary>
    public string Message { get; } = message;

    /// <summary>This one advert.</summary>
    public string UniqueId { get; } = "";

    public string NetworkName { get; } = "";

    /// <summary>When the advert was asked for; 0 where that says nothing.</summary>
    public long TimeFromRequest { get; set; }

    /// <summary>When this happened.</summary>
    public long RealtimeSinceStartup { get; set; } = Time.Clock.GetUtcNow().Ticks;
}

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
