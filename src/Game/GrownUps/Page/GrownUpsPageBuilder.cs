using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.Enums;
using Vuro.ToolKit.Extensions.Enums;
using Vuro.ToolKit.StandardMenus;

namespace Game;

/// <summary>Builds the page behind the info button: what grown-ups may change, and where they find us.</summary>
internal static class GrownUpsPageBuilder
{
    private const float Middle = 640;

    /// <summary>A row's thing and text, and the middle of its touch area.</summary>
    private const float ThingX = 428, TextX = 490, RowWidth = 530, RowHeight = 70;

    /// <summary>Seconds in which the page comes up, and in which the list slides out.</summary>
    private const float ArrivalTime = 0.3f;

    public static void RegisterTemplates() => Resources.RegisterTemplate("UI/infoUIView", Build);

    private static SceneObject Build()
    {
        var root = PanelKit.AddRoot("For grown-ups", movesItself: true);
        root.Object.AddComponent<InfoMenuAnalyticsView>();
        var animator = root.Object.AddComponent<Animator>();
        animator.Controller = ScreenKit.Controller("grown-ups");
        var closing = new SceneObject("Closing", root.Transform).AddComponent<CloseUIView>();
        (closing.UIView, closing.UIViewMode) = (root.Object, QuentaAppUIViewMode.InfoView);
        (closing.widgetSettings.isTouchEffect, closing.widgetSettings.isAudioEffect, closing.widgetSettings.ignoreMultiTouch) = (false, false, false);
        SetUp(PanelKit.AddSheet<ExitBehaviour>(root.Transform));

        var panel = PanelKit.AddPanel(root.Transform);
        var sliding = panel.Object.AddComponent<SlidingList>();
        var whole = PanelKit.AddGroup("Both", panel);
        sliding.list = AddLanguages(whole);
        var page = sliding.page = PanelKit.AddGroup("Page", whole);
        PanelKit.AddPaper(page, Middle, 362, 600, 664);
        PanelKit.Mirror(PanelKit.AddTurtle(page, 432, 116, 0.94f));
        PanelKit.Mirror(PanelKit.AddTextFrom("zuna/PAGE_TITLE", page, 34, 512, 116, 400));

        page.Object.AddComponent<InfoMainBlockManager>().rows = [.. PageRow.All.Select(r => AddRow(r, page))];
        var delete = AddRow("zuna/PAGE_DELETE", "page-basket", page, InfoMainBlockManager.Apart).AddComponent<ButtonWidget>();
        ScreenKit.ActOnRelease(delete.widgetSettings);

        sliding.close = PanelKit.AddGroup("Corner", whole);
        var close = PanelKit.AddClose<ExitBehaviour>(sliding.close, 924, 60);
        SetUp(close);
        close.isHookEsc = true;
        AddQuestion(panel, root.Object, delete, whole.Object);
        return root.Object;

        void SetUp(ExitBehaviour exit) => (exit.closeUI, exit.animator) = (closing, animator);
    }

    private static Transform AddRow(PageRow row, Transform page)
    {
        var place = PanelKit.AddGroup(row.Term, page);
        row.AddButton(AddRow(row.Term, row.Drawing, place, InfoMainBlockManager.First));
        return place;
    }

    /// <summary>Adds a thing and a text; what follows can be pressed over its whole width.</summary>
    private static SceneObject AddRow(string term, string drawing, Transform place, float y)
    {
        PanelKit.Mirror(PanelKit.AddTextFrom(term, place, 25, TextX, y, 400, "row"));
        var row = WindowLayout.Add("Row", place, ThingX, y, 0, 0);
        row.Transform.LocalPosition += new Vector3(0, 0, PanelKit.ButtonDepth);
        var area = row.Object.AddComponent<BoxCollider2D>();
        (area.Size, area.Offset) = (new Vector2(RowWidth, RowHeight) * WindowLayout.Pixel, new Vector2(Middle - ThingX, 0) * WindowLayout.Pixel);
        PanelKit.Mirror(row);
        WindowLayout.AddPicture(drawing, row.Transform, drawing, 0, 0);
        return row.Object;
    }

    public static void AddLink<T>(SceneObject row) where T : ButtonWidget, new()
    {
        var settings = row.AddComponent<T>().widgetSettings;
        ScreenKit.ActOnRelease(settings);
        // Whoever is here has passed the gate.
        settings.parentalGate = false;
    }

    public static void AddMusicButton(SceneObject row)
    {
        SwingCalmly(row.AddComponent<MusicSwitcherBehaviour>());
        WindowLayout.AddPicture("button-music-off", row.Transform, "button-music-off", 0, 0);
        row.AddComponent<Animator>().Controller = ScreenKit.Controller("music-row");
    }

    public static void AddLanguageButton(SceneObject row)
    {
        var button = row.AddComponent<LanguageMenuSwitcher>();
        SwingCalmly(button);
        // The page's own.
        button.animator = row.GetComponentInParent<Animator>()!;
        button.list = row.GetComponentInParent<SlidingList>()!.list.GetComponent<LanguageSwitcher>()!;
        // The language's own name, on a stroke that ends where the rows end.
        var place = WindowLayout.Add("Name", row.Transform.Parent!, 887, InfoMainBlockManager.First, 0, 0);
        PanelKit.Mirror(place);
        var stroke = PanelKit.AddStretched("Stroke", place.Transform, "page-chosen", 0, 0, 120, 42, 36);
        var name = PanelKit.AddText("zuna/LANGUAGE_NAME", place.Transform, 22, 0, 0, 200);
        stroke.Object.AddComponent<SelfDrawing>().pause = ArrivalTime;
        place.Object.AddComponent<LanguageTag>().SetUp(stroke.RectTransform, name.GetComponent<Label>()!);
    }

    private static void SwingCalmly(ButtonBehaviour row) => (row.duration, row.Cycles, row.Amplitude, row.reactToClickOnly) = (0.3f, 1, 0.05f, true);

    private static Transform AddLanguages(Transform panel)
    {
        const float first = 102, height = 585;
        var list = PanelKit.AddGroup("Languages", panel);
        var paper = PanelKit.AddPaper(list, Middle, 362, 560, 628);
        paper.Transform.LocalPosition += new Vector3(0, 0, 1);
        list.Object.AddComponent<SelectionGroup>();
        var switcher = list.Object.AddComponent<LanguageSwitcher>();
        switcher.activeColor = switcher.passiveColor = GameColors.Ink;
        var languages = AppSettings.instance.UI.SupportedLanguages.Where(l => l.Value).Select(l => l.Key)
            .Select(l => (Language: l, Name: Localisation.Translate("zuna/LANGUAGE_NAME", l.ToBCP47Tag()))).Where(l => l.Name != "" && Fonts.CanShow(l.Name)).ToList();
        var rows = Math.Max(9, (languages.Count + 1) / 2);
        var step = height / rows;
        foreach (var ((language, name), i) in languages.Select((l, i) => (l, i)))
        {
            var place = WindowLayout.Add(name, list, i < rows ? 548 : 772, first + step * (i % rows), 0, 0);
            place.Transform.LocalPosition += new Vector3(0, 0, PanelKit.ButtonDepth);
            PanelKit.Mirror(place);
            place.Object.AddComponent<BoxCollider2D>().Size = new Vector2(216, step) * WindowLayout.Pixel;
            var button = place.Object.AddComponent<LanguageButton>();
            button.language = language;
            ScreenKit.ActOnRelease(button.widgetSettings);
            var label = PanelKit.AddText("", place.Transform, 22, 0, 0, 200, kind: "language").GetComponent<Label>()!;
            label.Text = name;
            // Draws its letters now, and not when the page opens.
            _ = label.TextRect;
            switcher.languages[language] = place.Object;
        }
        switcher.activeLanguageBox = PanelKit.AddStretched("Chosen", list, "page-chosen", 0, 0, 206, 46, 36).Object;
        switcher.activeLanguageBox.Transform.LocalPosition = default;
        switcher.activeLanguageBox.AddComponent<SelfDrawing>().pause = ArrivalTime;
        return list;
    }

    private static void AddQuestion(Transform panel, SceneObject view, ButtonWidget row, SceneObject page)
    {
        var question = PanelKit.AddGroup("Question", panel);
        // Nearer than the sheet behind the page, and farther than the paper.
        var around = WindowLayout.Add("Around", question, 640, 360, 4000, 4000);
        around.Transform.LocalPosition += new Vector3(0, 0, 2);
        around.Object.AddComponent<BoxCollider2D>().Size = around.Size;
        var aside = around.Object.AddComponent<ArrowsButtonBehaviour>();
        (aside.widgetSettings.isTouchEffect, aside.widgetSettings.isAudioEffect) = (false, false);

        PanelKit.AddPaper(question, 640, 364, 640, 476);
        WindowLayout.AddPicture("Basket", question, "page-basket", 640, 212, 1.4f);
        PanelKit.AddText("zuna/DELETE_TITLE", question, 34, 640, 306, 540);
        PanelKit.AddText("zuna/DELETE_TEXT", question, 22, 640, 356, 540, 3);
        var keep = PanelKit.Mirror(PanelKit.AddKey<ArrowsButtonBehaviour>("zuna/DELETE_KEEP", question, 510, 502, 280, GameColors.Leaf));
        keep.isHookEsc = true;
        var delete = PanelKit.Mirror(PanelKit.AddKey<ClearDrawing>("zuna/DELETE_CONFIRM", question, 800, 502, 220));
        (delete.UIView, delete.UIViewMode) = (view, QuentaAppUIViewMode.InfoView);
        question.Object.SetActive(false);

        var asking = view.AddComponent<DeletingQuestion>();
        (asking.row, asking.keeping, asking.delete, asking.page, asking.question) = (row, [keep, aside], delete, page, question.Object);
    }
}
