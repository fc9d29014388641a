using Vuro.ToolKit.Core.Configuration;

namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>The remote value that says how the program asks for ratings; what it leaves out stays as it is here.</summary>
public sealed class RateAppRemoteSettings
{
    public RateAppSwitches Settings { get; private set; } = new();
    public RateAppDesigns MenuType { get; private set; } = new();
}

public sealed class RateAppSwitches
{
    /// <summary>Asks for a grown-up before the store opens.</summary>
    public bool Parental { get; private set; } = true;

    /// <summary>After a good rating invites to tell others.</summary>
    public bool SharingMenuLink { get; private set; } = true;

    /// <summary>After a poor one invites to write to the maker.</summary>
    public bool ContactUs { get; private set; } = true;
}

public sealed class RateAppDesigns
{
    public string RateUs { get; private set; } = "yes_no_panda";
    public string SharingMenuLink { get; private set; } = "share_panda";
    public string ContactUs { get; private set; } = "contact_now_rabbit";
}

public sealed class RateAppSettings(IConfigurationSource source, IReviewSettings reviewSettings)
{
    private readonly Options<RateAppRemoteSettings> remote = new(source, reviewSettings.CreateAnalyticsKey("rateUs"), new());

    public RateAppSwitches Switches => remote.Value.Settings;
    public RateAppDesigns Designs => remote.Value.MenuType;
}
