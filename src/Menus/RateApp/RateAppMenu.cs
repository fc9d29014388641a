using Vuro.ToolKit.AppConfiguration.EventTypes;

namespace Vuro.ToolKit.StandardMenus.RateApp.Menu;

/// <summary>What the user thinks of the program.</summary>
public sealed class RateAppEventArgs : MenuEventArgs
{
    /// <summary>None when the menu was closed without an answer.</summary>
    public bool? Rated { get; init; }

    public string MenuType { get; init; } = "";
}

public sealed class RateAppMenuEvents(Action<RateAppEventArgs>? closed, Action<RateAppEventArgs>? succeed) : MenuEvents<RateAppEventArgs>(closed, succeed);

public interface IRateAppMenu : IStandardMenuDesigned<MenuConfig, RateAppMenuEvents, RateAppEventArgs>;

/// <summary>Asks whether the user likes the program.</summary>
public sealed class RateAppMenu(IUILoader uiLoader, StandardMenusManifest manifest)
    : StandardMenuDesigned<RateAppStandardUIView, RateAppMenuEvents, RateAppEventArgs>(uiLoader, manifest.RateUs), IRateAppMenu
{
    protected override void SetDesignType(RateAppStandardUIView view, string design) => view.SetDesignType(design);
}

public sealed class RateAppStandardUIView : AnswerUIView<RateAppMenuEvents, RateAppEventArgs>
{
    public ButtonWidget rejectButton = null!;

    protected override QuentaAppUIViewMode ViewMode => QuentaAppUIViewMode.ReviewView;
    protected override string SuccessEvent => AMEvents.raSuccess;
    protected override string CloseEvent => AMEvents.raClose;
    protected override RateAppEventArgs MakeSuccess() => new() { Rated = true, MenuType = MenuType };
    protected override RateAppEventArgs MakeClosed() => new() { MenuType = MenuType };

    protected override void Start()
    {
        base.Start();
        rejectButton.Touched += _ => Answer(() => Events?.FireSucceed(new() { Rated = false, MenuType = MenuType }));
    }
}
