using Vuro.ToolKit.Enums;
using Vuro.ToolKit.StandardMenus;
using Vuro.ToolKit.StandardMenus.ContactUs.Menu;
using Vuro.ToolKit.StandardMenus.RateApp;
using Vuro.ToolKit.StandardMenus.RateApp.Menu;
using Vuro.ToolKit.StandardMenus.Share.Menu;

namespace Game;

/// <summary>Builds the small panels with a question, over which the child's own animal looks.</summary>
public static class SmallPanelBuilder
{
    /// <summary>Of the keys at the lower edge.</summary>
    public const float KeyY = 594;

    public static void RegisterTemplates()
    {
        Resources.RegisterTemplate("MeshUI/RateUs/home", BuildRatingOnTheWayHome);
        Resources.RegisterTemplate("MeshUI/RateUs/yes-no", BuildRating);
        Resources.RegisterTemplate("MeshUI/ShareMenu/tell", () => BuildInvitation<ShareMenuStandardUIView, ShareMenuEvents, ShareMenuEventArgs>("TELL", "panel-plane"));
        Resources.RegisterTemplate("MeshUI/ContactUs/write", () => BuildInvitation<ContactUsStandardUIView, ContactUsEvents, ContactUsEventArgs>("WRITE", "page-letter"));
    }

    private static SceneObject BuildRatingOnTheWayHome()
    {
        var panel = AddPanel<CloseUIView>("RATE", "page-star", out var root, out var sheet, out var close);
        root.AddComponent<RateUsControllerUni>();
        foreach (var button in new[] { sheet, close }) (button.UIView, button.UIViewMode) = (root, QuentaAppUIViewMode.ReviewView);
        close.isHookEsc = true;
        PanelKit.AddKey<RateUsOpenUrlButton>("zuna/RATE_KEY", panel, 640, KeyY, 300, GameColors.Leaf);
        return root;
    }

    private static SceneObject BuildRating()
    {
        var panel = AddPanel<ButtonWidget>("RATE", "page-star", out var root, out var sheet, out var close);
        var view = root.AddComponent<RateAppStandardUIView>();
        (view.lockScreen, view.closeButton) = (sheet, close);
        view.rejectButton = PanelKit.Mirror(PanelKit.AddKey<ButtonWidget>("zuna/RATE_NO", panel, 508, KeyY, 230));
        view.acceptButton = PanelKit.Mirror(PanelKit.AddKey<ButtonWidget>("zuna/RATE_YES", panel, 772, KeyY, 230, GameColors.Leaf));
        return root;
    }

    private static SceneObject BuildInvitation<TView, TEvents, TEventArgs>(string term, string thing)
        where TView : AnswerUIView<TEvents, TEventArgs>, new() where TEvents : MenuEvents<TEventArgs> where TEventArgs : MenuEventArgs
    {
        var panel = AddPanel<ButtonWidget>(term, thing, out var root, out var sheet, out var close);
        var view = root.AddComponent<TView>();
        (view.lockScreen, view.closeButton) = (sheet, close);
        view.acceptButton = PanelKit.AddKey<ButtonWidget>($"zuna/{term}_KEY", panel, 640, KeyY, 300, GameColors.Leaf);
        return root;
    }

    /// <param name="term">Begins the names of the panel's texts.</param>
    public static Transform AddPanel<T>(string term, string thing, out SceneObject root, out T sheet, out T close) where T : ButtonWidget, new()
    {
        var menu = PanelKit.AddRoot(term);
        root = menu.Object;
        sheet = PanelKit.AddSheet<T>(menu.Transform);
        PanelKit.AddGuest(menu.Transform);
        var panel = PanelKit.AddPanel(menu.Transform);
        PanelKit.AddPaper(panel, 640, 492, 640, 364);
        PanelKit.AddCornerThing(panel, thing, 340, 332);
        PanelKit.AddText($"zuna/{term}_TITLE", panel, 34, 640, 380, 540);
        PanelKit.AddText($"zuna/{term}_TEXT", panel, 24, 640, 435, 540, 3);
        close = PanelKit.AddClose<T>(panel, 946, 314);
        return panel;
    }
}
