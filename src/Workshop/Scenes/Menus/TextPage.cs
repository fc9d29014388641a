/*
 * Lays out text components in a grid of three columns and four rows, each sample over a caption
 * that names what acts on it. Add places label and caption, and Filter attaches a text filter and
 * returns it to be set up. The components that are no filters are added to labels, or to the
 * paper, directly. Fill runs while wakes are held, so fields set after AddComponent are there in
 * time.
 */
using System.Numerics;
using Game;
using Vuro.ToolKit.Enums;
using Vuro.ToolKit.StandardMenus;
using Vuro.ToolKit.StandardMenus.RateApp;

namespace Workshop;

/// <summary>What changes the look of labels, for all languages or for some.</summary>
public static class TextPage
{
    private const float Width = 320, SampleSize = 30;

    /// <summary>
    /// The same colour as #FF6F61 in the tag sample below.
    /// </summary>
    private static readonly Color Coral = new(1, 0x6F / 255f, 0x61 / 255f);

    public static void Fill(MenuPage page)
    {
        Filter<WarpTextFilter>(Add(page, 0, 0, "Once upon a time", "WarpTextFilter")).singleData.CurveScalePerSymbol = 3;
        var outline = Filter<TextOutlineFilter>(Add(page, 1, 0, "Play!", "TextOutlineFilter", 44)).singleData;
        (outline.Color, outline.Size) = (GameColors.Sun, 0.5f);
        Filter<StrikeColorInTagFilter>(Add(page, 2, 0, "<s>12</s>  5 pencils", "StrikeColorInTagFilter")).singleData = new() { color = Coral };
        Filter<RemoveTagsFilter>(Add(page, 0, 1, "<color=#FF6F61>Plain</color> <b>words</b>", "RemoveTagsFilter"));

        var size = Filter<FontSizeFilter>(Add(page, 1, 1, Localisation.Translate("zuna/LANGUAGE_NAME"), "FontSizeFilter: ja, ko and zh larger"));
        size.mode = TextFilter<FontSizeFilter.Data>.Mode.CustomSet;
        // Used with the mode set above, in place of singleData: 46 for ja, ko and zh, and the
        // usual 30 under none.
        size.languageSetData =
        [
            new() { LanguageSet = [QuentaAppUILang.ja, QuentaAppUILang.ko, QuentaAppUILang.zh], FilterData = new() { FontSize = 46 * WindowLayout.Pixel } },
            new() { LanguageSet = [QuentaAppUILang.none], FilterData = new() { FontSize = SampleSize * WindowLayout.Pixel } },
        ];
        var moved = Add(page, 2, 1, "A little higher", "PositionFilter");
        // The position is a full local one, not an offset, so it is worked out from where the
        // label already stands, 12 higher.
        Filter<PositionFilter>(moved).singleData = new() { Position = moved.Transform.LocalPosition + new Vector3(0, 12 * WindowLayout.Pixel, 0) };

        var spaced = Add(page, 0, 2, $"{Localisation.Language}\n{Localisation.Language}", "AsianLanguagesText", 24).Object.AddComponent<AsianLanguagesText>();
        // The label must be handed over before the spacing is applied.
        spaced.text = spaced.GetComponent<Label>()!;
        spaced.TryApplyAsianSpacing();
        var group = page.Paper.Object.AddComponent<UniversalTextAdaptiveSize>();
        // The words stand at 535, 640 and 745, centred on the middle column, with sizes 18, 26 and
        // 34, so that there is a difference to even out.
        group.TextSceneObjects = [.. new[] { "one", "size", "for all" }.Select((word, i) => AddLabel(page, word, 535 + 105 * i, Row(2), 100, 18 + 8 * i).Object)];
        foreach (var label in group.TextSceneObjects.Select(static word => word!.GetComponent<Label>()!)) (label.AutoSize, label.Wraps) = (true, false);
        AddCaption(page, 1, 2, "UniversalTextAdaptiveSize");
        Add(page, 2, 2, BundleInfoBindings.BundleProductName, "BundleInfoBindings");

        // All four share one spot, each tied to its language; the component has to choose among
        // them, or they would overlap.
        foreach (var (language, thanks) in new[] { ("English", "Thank you!"), ("German", "Danke!"), ("French", "Merci !"), ("Spanish", "¡Gracias!") })
            AddLabel(page, thanks, Column(0), Row(3), Width, SampleSize).Object.AddComponent<SurveyLocalizedEnding>().language = language;
        AddCaption(page, 0, 3, "SurveyLocalizedEnding");
        var welcome = Add(page, 1, 3, "Lines apart\nin Japanese", "SurveyWelcomeTitle", 22).Object.AddComponent<SurveyWelcomeTitle>();
        (welcome.title, welcome.description, welcome.swapLanguages, welcome.specialLineSpacing) = (welcome.Transform, welcome.GetComponent<Label>()!, ["Japanese"], 40);
        // There it becomes the first thing on its page, which must not be this one: that begins with its paper.
        welcome.Transform.SetParent(PanelKit.AddGroup("Welcome page", page.Paper));
        var korean = Add(page, 2, 3, "Lines together\nin Korean", "KoreanTitleSpacing", 22);
        // The component on the paper gets no reference to this label; the name is what marks it.
        korean.Object.Name = "titleBanner";
        page.Paper.Object.AddComponent<KoreanTitleSpacing>();
    }

    /// <summary>
    /// Adds the filter and a TextPostProcessing whose list holds just that one. Calling it twice
    /// for a label would give it two such components, not one longer list.
    /// </summary>
    private static T Filter<T>(Label label) where T : TextFilter, new()
    {
        var filter = label.Object.AddComponent<T>();
        label.Object.AddComponent<TextPostProcessing>().filters = [filter];
        return filter;
    }

    private static Label Add(MenuPage page, int column, int row, string text, string caption, float size = SampleSize)
    {
        AddCaption(page, column, row, caption);
        return AddLabel(page, text, Column(column), Row(row), Width, size);
    }

    private static void AddCaption(MenuPage page, int column, int row, string caption) =>
        AddLabel(page, caption, Column(column), Row(row) + 46, Width, 16).Color = ((Color)GameColors.Ink).WithAlpha(0.6f);

    /// <summary>
    /// Gives 310, 640 and 970.
    /// </summary>
    private static float Column(int column) => 310 + 330 * column;

    /// <summary>
    /// Gives 190, 308, 426 and 544. The last caption is then at 590, clear of the page's lowest
    /// line at 652.
    /// </summary>
    private static float Row(int row) => 190 + 118 * row;

    private static Label AddLabel(MenuPage page, string text, float x, float y, float width, float size)
    {
        // A height of 2.2 times the size leaves room for two lines: 48.4 for size 22.
        var label = WindowLayout.Add(text, page.Paper, x, y, width, 2.2f * size).Object.AddComponent<Label>();
        (label.Text, label.FontSize, label.Color) = (text, size * WindowLayout.Pixel, GameColors.Ink);
        return label;
    }
}
