using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.ApplicationState;
using Vuro.ToolKit.Core.Engine.Extensions;
using Vuro.ToolKit.StandardMenus;

namespace Workshop;

/// <summary>Turns the pages of the scene.</summary>
public sealed class MenuBrowser : Behaviour
{
    /// <summary>A new page is one more line here.</summary>
    public static readonly (string Title, string About, Action<MenuPage> Fill)[] Pages =
    [
        ("Gates for grown-ups", "Solve one, or close it", GatePage.Fill),
        ("Questions and notes", "Answer one, or close it", QuestionPage.Fill),
        ("Ratings", "Play some games, and see when the question comes", RatingPage.Fill),
        ("Buttons", "Each does its work where it is put", ButtonPage.Fill),
        ("Texts", "What a label may need in another language", TextPage.Fill),
        ("Brands", "One panel, as each of the maker's brands has it", BrandPage.Fill),
    ];

    /// <summary>Kept when the home screen is built anew, as it is after its language has changed.</summary>
    private static int index;

    static MenuBrowser() => StaticState.OnReset(static () => index = 0);

    /// <summary>Shows another page, or the same anew.</summary>
    public void Turn(int step)
    {
        foreach (var open in Scenes.All<Game.MenuRoot>(includeInactive: false).ToList()) Destroy(open.Object);
        index = (index + step + Pages.Length) % Pages.Length;
        StartRoutine(OpenInNextFrame());
    }

    public void ChangeLanguage()
    {
        var languages = AppSettings.instance.UI.SupportedLanguages.Keys.ToList();
        AppState.instance.currentLang = languages[(languages.IndexOf(AppState.instance.currentLang) + 1) % languages.Count];
        Turn(0);
    }

    /// <summary>Puts a menu that was made by hand over all that is open.</summary>
    public static void Place(SceneObject view)
    {
        // Far enough for all that is opened from there.
        view.Transform.ResetToParent(AppState.instance.uiContainer.Transform, new System.Numerics.Vector3(0, 0, 1800));
        ServiceContainer.Project!.Resolve<IUIContainer>().RegisterExternalMenu(view);
    }

    protected override void Start() => Turn(0);

    private System.Collections.IEnumerator OpenInNextFrame()
    {
        // What was open has to go first.
        yield return null;
        var (title, about, fill) = Pages[index];
        MenuPage.Open(title, about, fill, Turn);
    }
}
