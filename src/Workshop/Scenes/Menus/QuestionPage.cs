/*
 * Opens the small question and message panels, each in the way a program might: through a resolved
 * menu service, through a customizable menu that finds its design by name, or as a copied template
 * placed by hand. RegisterTemplates must run before the menus that go by name are used. Answers
 * come back through the three local handlers of Fill, which write them into the page's lowest
 * line. Refused turns a menu's failure to open into a message.
 */
using Game;
using PrivacyMenu;
using Vuro.ToolKit.StandardMenus;
using Vuro.ToolKit.StandardMenus.ContactUs.Menu;
using Vuro.ToolKit.StandardMenus.ExitForm.Menu;
using Vuro.ToolKit.StandardMenus.RateApp.Menu;
using Vuro.ToolKit.StandardMenus.Share.Menu;

namespace Workshop;

/// <summary>Every small panel that asks or tells something, and what was answered.</summary>
public static class QuestionPage
{
    public static void RegisterTemplates()
    {
        // Menus without a manifest find their designs by these names.
        Alias("UI/rateUsUIView (stars)", StarPanelBuilder.WithoutKey);
        // The word in brackets is the one that Fill passes to Show, here plane, and letter below;
        // the two have to stay alike.
        Alias("MeshUI/ShareMenu/shareUIView (plane)", "MeshUI/ShareMenu/tell");
        Alias("MeshUI/ContactUs/contactUsUIView (letter)", "MeshUI/ContactUs/write");

        // The real template is loaded when the path is asked for, not at registration, and each
        // request gets its own copy.
        static void Alias(string path, string template) => Resources.RegisterTemplate(path, () => Resources.Load<SceneObject>(template)!.Copy());
    }

    public static void Fill(MenuPage page)
    {
        var services = ServiceContainer.Project!;
        page.AddKey("Yes or no", () => Refused(services.Resolve<IRateAppMenu>().Show("yes_no_panda", MenuConfig.Empty, new(Rated, Rated))));
        page.AddKey("Stars, by path", () => Refused(new CustomizableRateAppMenu().Show("Stars", new(Rated, Rated))));
        page.AddKey("Stars and a key", () =>
        {
            // Placed by hand, so there is no service that could refuse it; a second press adds
            // another copy.
            var view = Copy(StarPanelBuilder.WithKey).GetComponent<RateAppUIView>()!;
            view.Initialize(new(Rated, Rated));
            return null;
        });
        page.AddKey("Tell others", () => Refused(services.Resolve<IShareMenu>().Show("share_panda", MenuConfig.Empty, new(Shared, Shared))));
        page.AddKey("Tell, by path", () => Refused(new CustomizableShareMenu().Show("plane", new(Shared, Shared))));
        page.AddKey("Write to us", () => Refused(services.Resolve<IContactUsMenu>().Show("contact_now_rabbit", MenuConfig.Empty, new(Wrote, Wrote))));
        page.AddKey("Write, by path", () => Refused(new CustomizableContactUsMenu().Show("letter", new(Wrote, Wrote))));
        // No events are passed, so the page tells nothing about how this form ended.
        page.AddKey("Exit form", () => Refused(services.Resolve<IExitFormMenu>().Show(MenuConfig.Empty, null)));
        page.AddKey("Privacy", () => ShowPopUp("UI/privacy"));
        page.AddKey("Privacy, alone", ShowLonePrivacy);
        page.AddKey("Parents' questions", () => ShowPopUp("UI/survey"));
        page.AddKey("Grown-ups' page", () =>
        {
            Copy("UI/infoUIView");
            return null;
        });

        // Closing is checked first, then stars, then yes or no. Four stars give "Stars: 4";
        // without a star count the text falls back to Rated.
        void Rated(RateAppEventArgs a) => page.Tell(a.IsClosed ? "Closed" : a.Stars is { } stars ? $"Stars: {stars}" : $"Likes it: {a.Rated}");
        void Shared(ShareMenuEventArgs a) => page.Tell($"{a.MenuType}: {a.Action}");
        void Wrote(ContactUsEventArgs a) => page.Tell($"{a.MenuType}: {a.Action}");
    }

    private static string? Refused(bool isShown) => isShown ? null : "It is open already.";

    private static SceneObject Copy(string template)
    {
        var view = Resources.Load<SceneObject>(template)!.Copy();
        MenuBrowser.Place(view);
        return view;
    }

    private static string? ShowPopUp(string template)
    {
        // Init comes before Show, on a copy that is already placed.
        var unit = Copy(template).GetComponent<MeetingMenuUnit>()!;
        unit.Init();
        unit.Show();
        return null;
    }

    /// <summary>The same panel for games that have no pop-ups at home.</summary>
    private static string? ShowLonePrivacy()
    {
        // Keeps the controller and the link from waking until their fields are set and the panel
        // is placed.
        using var hold = Scenes.HoldWakes();
        var panel = SmallPanelBuilder.AddPanel<ButtonWidget>("PRIVACY", "panel-diary", out var root, out _, out var close);
        // The builder supplies a close button; without it the key below is what remains to answer
        // with.
        EngineObject.Destroy(close.Object);
        var note = root.AddComponent<PrivacyMenuController>();
        note.acceptedButton = PanelKit.AddKey<ButtonWidget>("zuna/PRIVACY_KEY", panel, 640, SmallPanelBuilder.KeyY, 360, GameColors.Leaf);
        var link = PanelKit.AddText("", panel, 20, 640, 530, 400).Object;
        link.GetComponent<Label>()!.Text = "<link=\"https://example.org\"><color=#2F7FE0>example.org</color></link>";
        // As wide as the label, 400, so the whole line can be touched.
        link.AddComponent<BoxCollider2D>().Size = new System.Numerics.Vector2(400, 40) * WindowLayout.Pixel;
        link.AddComponent<PrivacyMenuLinkedText>().widgetSettings.isTouchEffect = false;
        MenuBrowser.Place(root);
        return null;
    }
}
