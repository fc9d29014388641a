using Vuro.ToolKit.AppConfiguration.EventTypes;

namespace Vuro.ToolKit.StandardMenus.RateApp.Menu;

/// <summary>What the user thinks of the program.</summary>
public sealed class RateAppEventArgs : MenuEventArgs
{
    private const int LeastGoodStars = 4;

    /// <summary>The answer to yes or no.</summary>
    public bool? Rated { get; init; }

    /// <summary>The answer of menus with stars.</summary>
    public int? Stars { get; init; }

    public bool IsGood => Rated ?? Stars >= LeastGoodStars;

    /// <summary>There was no answer.</summary>
    public bool IsClosed => Rated == null && Stars == null;

    /// <summary>The design that was shown.</summary>
    public string MenuType { get; init; } = "";
}

public sealed class RateAppMenuEvents(Action<RateAppEventArgs>? closed, Action<RateAppEventArgs>? succeed) : MenuEvents<RateAppEventArgs>(closed, succeed);

public interface IRateAppMenu : IStandardMenuDesigned<MenuConfig, RateAppMenuEvents, RateAppEventArgs>;

/// <summary>Asks whether the user likes the program.</summary>
public sealed class RateAppMenu(IUILoader uiLoader, StandardMenusManifest manifest)
    : StandardMenuDesigned<RateAppUIView, RateAppMenuEvents, RateAppEventArgs>(uiLoader, manifest.RateUs), IRateAppMenu;

/// <summary>The question, in whatever form.</summary>
public abstract class RateAppUIView : AnswerUIView<RateAppMenuEvents, RateAppEventArgs>
{
    protected override QuentaAppUIViewMode ViewMode => QuentaAppUIViewMode.ReviewView;
    protected override string SuccessEvent => AMEvents.raSuccess;
    protected override string CloseEvent => AMEvents.raClose;
    protected override RateAppEventArgs MakeClosed() => new() { MenuType = MenuType };
}

public sealed class RateAppStandardUIView : RateAppUIView
{
    public ButtonWidget rejectButton = null!;

    protected override RateAppEventArgs MakeSuccess() => new() { Rated = true, MenuType = MenuType };

    protected override void Start()
    {
        base.Start();
        rejectButton.Touched += _ => Answer(() => Events?.FireSucceed(new() { Rated = false, MenuType = MenuType }));
    }
}
