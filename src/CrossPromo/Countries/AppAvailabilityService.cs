namespace Vuro.ToolKit.CrossPromotion.Service.Internals;

/// <summary>Tells whether an app may be shown where the user is.</summary>
public sealed class AppAvailabilityService(AppsCountriesStateProvider stateProvider, ICountryAnalyzer countryAnalyzer)
{
    /// <summary>True for an app that the table does not name.</summary>
    public bool IsAppAvailableInUserCountry(string? appTag) =>
        !string.IsNullOrEmpty(appTag) &&
        (!stateProvider.State.Apps.TryGetValue(appTag, out var app) || app.IsAvailableInCountry(countryAnalyzer.UserCountry));
}
