using Vuro.ToolKit.Enums;
using Vuro.ToolKit.StandardMenus;

namespace Game.Tests;

public sealed class TextFilterTests : EngineTest
{
    private readonly Label label;

    public TextFilterTests() => label = new SceneObject("label").AddComponent<Label>();

    private T Filter<T>(string text, Action<T>? prepare = null) where T : TextFilter, new()
    {
        var filter = label.Object.AddComponent<T>();
        prepare?.Invoke(filter);
        label.Text = text;
        label.Object.AddComponent<TextPostProcessing>().filters = [filter];
        Frames(1);
        return filter;
    }

    [Fact]
    public void Tags_go_and_lines_through_words_get_a_colour()
    {
        Filter<RemoveTagsFilter>("<b>old</b> <s>5</s> 3");
        Assert.Equal("old 5 3", label.Text);
        EngineObject.Destroy(label.GetComponent<TextPostProcessing>());
        Frames(1);
        Filter<StrikeColorInTagFilter>("<s>5</s> 3", f => f.singleData = new() { color = new Color(1, 0, 0) });
        Assert.Equal("<s color=#FF0000>5</s> 3", label.Text);
    }

    private sealed class Dot : TextFilter
    {
        public override string FilterTitle => "Dot";
        public override void Apply(Label label) => label.Text += ".";
    }

    [Fact]
    public void What_a_filter_adds_is_there_once_for_each_text()
    {
        Filter<Dot>("one");
        _ = label.TextRect;
        label.Rebuild();
        Assert.Equal("one.", label.Text);
        label.Text = "two";
        label.Rebuild();
        Assert.Equal("two.", label.Text);
    }

    [Fact]
    public void The_first_set_that_has_the_language_gives_the_size()
    {
        var filter = Filter<FontSizeFilter>("Hello", f =>
        {
            f.mode = TextFilter<FontSizeFilter.Data>.Mode.CustomSet;
            f.languageSetData =
            [
                new() { LanguageSet = [QuentaAppUILang.none], FilterData = new() { FontSize = 30 } },
                new() { LanguageSet = [QuentaAppUILang.ja, QuentaAppUILang.ko], FilterData = new() { FontSize = 20 } },
                new() { LanguageSet = [QuentaAppUILang.ja], FilterData = new() { FontSize = 10 } },
            ];
        });
        Assert.Equal(30, label.FontSize);
        Assert.True(Localisation.Use("ja"));
        filter.Apply(label);
        Assert.Equal(20, label.FontSize);
    }

    [Fact]
    public void A_bent_line_rises_in_its_middle_and_leans_at_its_ends()
    {
        const string text = "nnnnnnnnnnn";
        label.Text = text;
        var flat = label.Vertices.ToArray();
        Filter<WarpTextFilter>(text);
        var bent = label.Vertices;
        Assert.InRange(bent[5 * 4].Y - flat[5 * 4].Y, 105, 111);
        Assert.True(bent[0].Y - flat[0].Y < 40);
        Assert.True(bent[3].Y > bent[0].Y && bent[^1].Y < bent[^4].Y);
    }
}
