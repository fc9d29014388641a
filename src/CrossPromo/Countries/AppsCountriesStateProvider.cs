using Vuro.ToolKit.Core.Engine.Threading.Dispatcher;

namespace Vuro.ToolKit.CrossPromotion.Service.Internals;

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
