using Vuro.ToolKit.StandardMenus.ParentalGate;
using Vuro.ToolKit.StandardMenus.ParentalGate.Events;
using Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;

namespace Vuro.ToolKit.CrossPromotion.Tests;

/// <summary>Asks nobody, and lets a test answer.</summary>
public sealed class TestGate : IParentalGateMenu
{
    private ParentalGateEvents? waiting;

    public string? AskedFor { get; private set; }

    public bool Show(ParentalGateConfig config, ParentalGateEvents? events)
    {
        (AskedFor, waiting) = (config.Source, events);
        return true;
    }

    public void Close() => waiting = null;

    public void Pass() => waiting?.FireSucceed(new ParentalGateEventArgs());
}
