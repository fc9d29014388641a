using Vuro.ToolKit.StandardMenus.ParentalGate.Events;
using Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;

namespace Vuro.ToolKit.StandardMenus.ParentalGate.Service;

/// <summary>Shows gates where the program wants them, except those whose wish says itself who hears of their end.</summary>
public sealed class ParentalGateWithContainer(ParentalGateMenu parentalGateMenu, IParentalGateContainer parentalGateContainer) : IParentalGate
{
    public IParentalGateSettings Settings => parentalGateMenu.Settings;

    public bool Show(ParentalGateConfig config, ParentalGateEvents? events) => parentalGateMenu.Show(
        new ParentalGateConfig(config.Source, parentalGateContainer.CameraInstance, config.Layer, parentalGateContainer.Container?.Transform) { SortingOrder = config.SortingOrder },
        events);

    public bool Show(ParentalGateShowArgs args) => parentalGateMenu.Show(args);

    /// <summary>Only the user closes a gate.</summary>
    [Obsolete(ParentalGateMenu.CloseMethod)]
    public void Close() => throw new NotImplementedException();
}
