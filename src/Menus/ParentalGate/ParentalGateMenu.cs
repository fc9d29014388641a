using Vuro.ToolKit.Core.Configuration;
using Vuro.ToolKit.Core.Engine;
using Vuro.ToolKit.StandardMenus.ParentalGate.Analytics;
using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;
using Vuro.ToolKit.StandardMenus.ParentalGate.Events;
using Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;
using Vuro.ToolKit.StandardMenus.ParentalGate.Settings;

namespace Vuro.ToolKit.StandardMenus.ParentalGate.Service;

/// <summary>Shows the gate and tells how it ended.</summary>
public sealed class ParentalGateMenu(
    IConfigurationSource source, [Id("preferences_remote_state")] IServiceStateChangeToken<bool> remoteState, IParentalGateUILoader uiLoader, AppState appState)
    : IParentalGate
{
    public const string CloseMethod = "Closing Parental Gate view through API is no longer supported";

    private readonly ParentalGateSettings settings = new(source, remoteState);
    private readonly ParentalGateAppUICommunication appUICommunication = new(appState);

    public IParentalGateSettings Settings => settings;

    public bool Show(ParentalGateConfig config, ParentalGateEvents? events)
    {
        if (!appUICommunication.AllowDisplay) return false;
        if (uiLoader.Load(config, settings) is not { } view)
        {
            appUICommunication.SendShowEvent(false);
            return false;
        }
        view.Closed += static args => ParentalGateAnalytics.SendCloseEvent(args);
        view.Closed += args =>
        {
            if (args.CloseAction == ParentalGateCloseAction.Success) events?.FireSucceed(args);
            else events?.FireClosed(args);
        };
        ParentalGateAnalytics.SendOpenEvent(config.Source, view.Logic, view.Design);
        appUICommunication.SendShowEvent(true);
        return true;
    }

    public bool Show(ParentalGateShowArgs args) => Show(args.ToParentalGateConfig(), args.ToParentalGateEvents());

    /// <summary>Only the user closes a gate.</summary>
    [Obsolete(CloseMethod)]
    public void Close() => throw new NotImplementedException();
}
