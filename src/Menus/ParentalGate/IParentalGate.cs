using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;
using Vuro.ToolKit.StandardMenus.ParentalGate.Events;

namespace Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;

/// <summary>Lets only grown-ups through. One gate shows at a time, whoever asks; a second wish is refused without a call back.</summary>
public interface IParentalGateMenu : IStandardMenu<ParentalGateConfig, ParentalGateEvents, ParentalGateEventArgs>;

/// <inheritdoc/>
public interface IParentalGate : IParentalGateMenu
{
    IParentalGateSettings Settings { get; }

    /// <inheritdoc cref="IStandardMenu{TConfig, TEvents, TEventArgs}.Show"/>
    bool Show(ParentalGateShowArgs args);
}

public static class ParentalGateMenuExtensions
{
    /// <summary>Goes on only for a grown-up. False, and nobody is called back, when no gate shows now.</summary>
    /// <param name="stop">Called when the gate ends in any other way.</param>
    public static bool Ask(this IParentalGateMenu gate, ParentalGateSource source, Action goOn, Action? stop = null) =>
        gate.Show(new ParentalGateConfig(source), new ParentalGateEvents(_ => stop.Raise(), _ => goOn()));
}

public interface IParentalGateSettings
{
    /// <summary>Changes the task for a source that has one of its own; it counts while no remote value says otherwise.</summary>
    void SetDefaultLogic(string source, ParentalGateLogic logic);
}
