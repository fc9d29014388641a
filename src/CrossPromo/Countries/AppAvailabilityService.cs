using System.Globalization;
using Vuro.ToolKit.Core.Engine.Threading.Dispatcher;

namespace Vuro.ToolKit.CrossPromotion.Service.Internals;

/// <summary>Tells whether an app may be shown where the user is.</summary>
public sealed class AppAvailabilityService(AppsCountriesStateProvider stateProvider, ICountryAnalyzer countryAnalyzer)
{
    /// <summary>True for an app that the table does not name.</summary>
    public bool IsAppAvailableInUserCountry(string? appTag) =>
        !string.IsNullOrEmpty(appTag) &&
        (!stateProvider.State.Apps.TryGetValue(appTag, out var app) || app.IsAvailableInCountry(countryAnalyzer.UserCountry));
}

/// <summary>Keeps the table of countries, and takes a newer one when there is any.</summary>
public sealed class AppsCountriesStateProvider
{
    private readonly AppsDocumentUpdate<AppsCountriesState> update;

    public AppsCountriesStateProvider(IFileLoader fileLoader, [Id("preferences_remote_state")] IServiceStateChangeToken<bool> remotesToken)
    {
        var logger = LogFactory.CreateFor<AppsCountriesStateProvider>(LogConstants.AppsCountriesStateLog);
        update = new(new KwilAnalyticsKey("ac", "configVersion"), fileLoader, logger, "requesting config: {0}");
        remotesToken.Subscribe((_, _) => EngineDispatcher.Dispatch(() => update.Run(State, received => State = received)));
    }

    public AppsCountriesState State { get; private set; } = AppsCountriesState.CreateInstanceFromSavedData();
}

/// <summary>The country that the system's language settings name. Nothing is asked of the network.</summary>
public sealed class DeviceCountry : ICountryAnalyzer
{
    /// <summary>Not every language comes with one.</summary>
    public QuentaAppCountryCode UserCountry { get; } = Host.Device.Cultures.Select(Find).FirstOrDefault(static code => code != QuentaAppCountryCode.UN);

    private static QuentaAppCountryCode Find(CultureInfo culture)
    {
        if (culture.IsNeutralCulture || culture.Name == "") return QuentaAppCountryCode.UN;
        // Spanish of all Latin America, for example, has a number in place of a country.
        var region = new RegionInfo(culture.Name).TwoLetterISORegionName;
        return Enum.IsDefined(typeof(QuentaAppCountryCode), region) ? Enum.Parse<QuentaAppCountryCode>(region) : QuentaAppCountryCode.UN;
    }
}
