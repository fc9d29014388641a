using Vuro.ToolKit.StandardMenus;
using static Game.SurveyPage;

namespace Game;

/// <summary>Builds the questions to parents. Each page has a panel of its own; the animal looks on.</summary>
/// <param name="isNarrow">For an upright window, which would have to show the usual panels smaller. The arrows lie over their edges then.</param>
internal sealed class SurveyBuilder(bool isNarrow)
{
    private static readonly (string Answer, float X)[] Children = [("GIRL", 424), ("BOY", 640), ("SEVERAL", 856)];

    private static readonly string[] Themes = ["ANIMALS", "VEHICLES", "TALES", "DINOSAURS", "SPACE", "SEA", "MUSIC", "LETTERS"];

    /// <summary>Those without a term are plain numbers.</summary>
    private static readonly (string Answer, string Term)[] Ages = [("1-2", "zuna/SURVEY_AGE_1_2"), ("3", ""), ("4", ""), ("5", ""), ("6", ""), ("7+", "zuna/SURVEY_AGE_7_UP")];

    /// <summary>How much nearer to the middle than usual each edge of a panel is, and each arrow.</summary>
    private readonly float inset = isNarrow ? 80 : 0, arrowInset = isNarrow ? 17 : 0;

    public SceneObject Build()
    {
        var root = PanelKit.AddRoot("Questions");
        var unit = root.Object.AddComponent<SurveyMenuUnit>();
        PanelKit.AddSheet<ButtonWidget>(root.Transform);
        PanelKit.AddGuest(root.Transform);
        var panel = PanelKit.AddPanel(root.Transform);
        unit.pages = [AddWelcome(panel), AddWho(panel), AddAges(panel), AddThemes(panel), AddThanks(panel)];
        unit.uiRaycastBlocker = new SceneObject("Blocker", root.Transform);
        unit.uiRaycastBlocker.AddComponent<TouchBarrier>();
        unit.uiRaycastBlocker.SetActive(false);
        return root.Object;
    }

    private T AddPage<T>(SurveyPageType type, string title, Transform panel, out Transform place, bool hasArrows = true) where T : SurveyPage, new()
    {
        place = PanelKit.AddGroup(type.ToString(), panel);
        place.Object.SetActive(false);
        var page = place.Object.AddComponent<T>();
        page.pageType = type;
        PanelKit.AddPaper(place, 640, 508, 860 - 2 * inset, 400);
        PanelKit.AddText(title, place, 32, 640, 358, 700 - inset);
        if (type != SurveyPageType.Final) page.closeButton = PanelKit.AddClose<ButtonWidget>(place, 1056 - inset, 312);
        if (!hasArrows) return page;
        page.prevButton = AddArrow("button-previous", 276 + arrowInset, 0.85f, place);
        page.nextButton = AddArrow("button-next", 1000 - arrowInset, 0.78f, place);
        return page;
    }

    private static ButtonWidget AddArrow(string drawing, float x, float scale, Transform place)
    {
        var arrow = PanelKit.Mirror(PanelKit.AddThing<ButtonWidget>(drawing, place, drawing, x, 512, 96, 96, scale));
        arrow.GetComponent<MirroredPlace>()!.isTurned = true;
        arrow.Object.AddComponent<SelectionRank>().isLast = true;
        return arrow;
    }

    private SurveyPage AddWelcome(Transform panel)
    {
        var page = AddPage<StartSurveyPage>(SurveyPageType.Start, "zuna/SURVEY_TITLE", panel, out var place, hasArrows: false);
        PanelKit.AddText("zuna/SURVEY_TEXT", place, 24, 640, 429, 700 - inset, 3);
        page.nextButton = PanelKit.AddKey<ButtonWidget>("zuna/SURVEY_KEY", place, 640, 598, 300, GameColors.Leaf);
        return page;
    }

    private SurveyPage AddWho(Transform panel)
    {
        var page = AddPage<OrdinalSurveyPage>(SurveyPageType.Gender, "zuna/SURVEY_WHO", panel, out var place);
        page.answers = [.. Children.Select(c => AddChild(place, c.Answer, c.X))];
        return page;
    }

    private static SurveyAnswer AddChild(Transform page, string answer, float x)
    {
        var place = PanelKit.Mirror(PanelKit.AddButton<ButtonWidget>(answer, page, x, 508, 150, 150));
        var rest = WindowLayout.AddPicture("Disc", place.Transform, "disc", 0, 0, 1.2f).Object;
        var mark = WindowLayout.AddPicture("Chosen", place.Transform, "disc-chosen", 0, 0, 0.79f).Object;
        mark.SetActive(false);
        if (answer != "SEVERAL") WindowLayout.AddPicture("Child", place.Transform, "survey-" + answer.ToLowerInvariant(), 0, 0, 1.12f);
        else
        {
            WindowLayout.AddPicture("Girl", place.Transform, "survey-girl", -20, -18, 0.8f);
            WindowLayout.AddPicture("Boy", place.Transform, "survey-boy", 18, 22, 0.8f);
        }
        PanelKit.Mirror(PanelKit.AddText("zuna/SURVEY_WHO_" + answer, page, 24, x, 608, 190, kind: "who"));
        return new() { answer = answer.ToLowerInvariant(), button = place, mark = mark, rest = rest };
    }

    private SurveyPage AddAges(Transform panel)
    {
        var page = AddPage<OrdinalSurveyPage>(SurveyPageType.Age, "zuna/SURVEY_AGE", panel, out var place);
        page.answers = [.. Ages.Select((age, i) => AddAge(place, age.Answer, age.Term, 490 + 150 * (i % 3), 458 + 118 * (i / 3)))];
        return page;
    }

    private static SurveyAnswer AddAge(Transform page, string answer, string term, float x, float y)
    {
        const float width = 130, height = 95;
        var key = PanelKit.Mirror(PanelKit.AddKey<ButtonWidget>(answer, page, x, y, width, out var top));
        var mark = PanelKit.AddStretched("Chosen", key.Transform, "panel-key-colour", 0, 9, width, height, 60, "thing");
        mark.Color = GameColors.Sun;
        foreach (var place in new[] { top, mark.Transform })
        {
            var text = PanelKit.AddText(term, place, 36, width / 2, height / 2 - 9, 110, kind: "age");
            if (term == "") text.GetComponent<Label>()!.Text = answer;
        }
        mark.Object.SetActive(false);
        return new() { answer = answer, button = key, mark = mark.Object, rest = top.Object };
    }

    private SurveyPage AddThemes(Transform panel)
    {
        var page = AddPage<ChecklistSurveyPage>(SurveyPageType.InterestingThemes, "zuna/SURVEY_THEMES", panel, out var place);
        page.answers = [.. Themes.Select((theme, i) => AddTheme(place, theme, i < 4 ? 370 : 668, 424 + 62 * (i % 4)))];
        return page;
    }

    private static SurveyAnswer AddTheme(Transform page, string theme, float x, float y)
    {
        var button = PanelKit.AddButton<ButtonWidget>(theme, page, x, y, 292, 60);
        button.GetComponent<BoxCollider2D>()!.Offset = new Vector2(112, 0) * WindowLayout.Pixel;
        foreach (var part in new[] { "shadow", "thing" }) WindowLayout.AddPicture(part, button.Transform, "survey-box", 0, 0, part: part);
        var mark = WindowLayout.AddPicture("Tick", button.Transform, "survey-box", 0, 0, part: "tick").Object;
        mark.AddComponent<SelfDrawing>();
        mark.SetActive(false);
        var text = PanelKit.AddTextFrom("zuna/SURVEY_THEME_" + theme, page, 22, x + 40, y, 210, "theme");
        PanelKit.Mirror(button);
        PanelKit.Mirror(text);
        return new() { answer = theme.ToLowerInvariant(), button = button, mark = mark, rest = new SceneObject("Empty", button.Transform) };
    }

    private SurveyPage AddThanks(Transform panel)
    {
        var page = AddPage<FinalSurveyPage>(SurveyPageType.Final, "zuna/SURVEY_THANKS", panel, out var place, hasArrows: false);
        PanelKit.AddText("zuna/SURVEY_THANKS_TEXT", place, 24, 640, 412, 700 - inset);
        foreach (var part in new[] { "shadow", "paper" }) AddBar(part);
        page.filler = PanelKit.Mirror(PanelKit.AddStretched("Fill", place, "survey-fill", 418, 546, 444, 31, 36)).RectTransform;
        AddBar("ink");
        page.marker = PanelKit.Mirror(WindowLayout.AddPicture("Marker", place, "tool-marker", 418 + 44, 546 - 42)).RectTransform;
        page.marker.GetComponent<MirroredPlace>()!.isTurned = true;
        page.percentageText = PanelKit.AddText("", place, 26, 640, 612, 200).GetComponent<Label>()!;
        return page;

        void AddBar(string part) => WindowLayout.AddPicture(part, place, "survey-bar", 640, 546, part: part);
    }
}
