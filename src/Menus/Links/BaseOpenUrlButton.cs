using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;
using Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;
using Vuro.ToolKit.Utilities.Addresses;

namespace Vuro.ToolKit.StandardMenus;

/// <summary>Opens an address outside the program, unless its setting says otherwise only for a grown-up. It works inside menus.</summary>
public abstract class BaseOpenUrlButton : ButtonWidget
{
    /// <summary>Works also while the widgets are locked.</summary>
    public bool ignoreLockWidget;

    protected IParentalGateMenu ParentalGate = null!;

    private void Construct(IParentalGateMenu parentalGateMenu) => ParentalGate = parentalGateMenu;

    /// <summary>Empty where there is none; the button then does nothing.</summary>
    public virtual string GetUri() => "";

    protected override void DoAwake() => ParentalGate = WarnDiResolve.For(this, ParentalGate);

    protected override bool DoBreakTouch() => !widgetSettings.canExecute || !ignoreLockWidget && AppState.instance.lockWidgets;

    protected override void DoTouch()
    {
        if (GetUri() is not { Length: > 0 } address) return;
        if (widgetSettings.parentalGate) ParentalGate.Ask(ParentalGateSource.Site, Open);
        else Open();

        void Open() => UriUtilities.OpenUriWithAudit(this, address);
    }
}
