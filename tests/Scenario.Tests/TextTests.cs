using Vuro.ToolKit.Scenario.Extensions;

namespace Vuro.ToolKit.Scenario.Tests;

using Fields = Vuro.ToolKit.Scenario.TextWithFields.TextWithFields;

public class TextTests : EngineTest
{
    private readonly SceneObject home;

    /// <summary>Cat has DRAW, where the scripts lie, and Parts with Head and Body.</summary>
    public TextTests()
    {
        var cat = new SceneObject("Cat");
        home = new SceneObject("DRAW", cat.Transform);
        var parts = new SceneObject("Parts", cat.Transform);
        _ = new SceneObject("Head", parts.Transform);
        _ = new SceneObject("Body", parts.Transform);
        _ = new SceneObject("Hint", home.Transform);
        _ = new SceneObject("Mouse");
    }

    private static string Field(string text) => Fields.MakeMeta(text);

    private string Tree(params string?[] lines)
    {
        var player = home.AddComponent<ScenarioPlayer>();
        player.SourceCode = new TextWithFieldsAsset
        {
            Lines = lines,
            Objects = new SerializableObjectArray { patches = { "", "1☺Parts/Head", "♥0" }, objects = { new TextAsset("asset") { Name = "asset" } } },
        };
        var root = new ScenarioEntry();
        player.ParseSourceCode(root);
        return Write(root);

        static string Write(ScenarioEntry entry) => string.Join(' ', entry.Subentries.Select(e =>
            $"{e.ValueData.Replace(' ', '_')}{(e.ObjectData == null ? "" : $"<{e.ObjectData.Name}>")}{(e.SubentriesCount == 0 ? "" : $"({Write(e)})")}"));
    }

    [Fact]
    public void Indentation_makes_the_tree()
    {
        Assert.Equal("a(b(c) d) e", Tree("a", "\tb", "\t\tc", "\td", "e"));
        Assert.Equal("a(b c)", Tree("a", "    b", "  c"));
        Assert.Equal("a(b)", Tree("a", "", "  ", null, Field("#fold=1"), "\tb"));
    }

    [Fact]
    public void Fields_name_objects_and_leave_the_text()
    {
        Assert.Equal("paint_<Head>", Tree($"paint {Field("&object=1")}"));
        Assert.Equal("x(<DRAW>)", Tree("x", $"\t{Field("&object=0")}"));
        Assert.Equal("<asset>", Tree(Field("&object=1") + Field("&object=2")));
        Assert.Equal("", Tree(Field("&object=7")));
        Assert.Equal("anim__walk", Tree($"anim {Field("&color=1")} walk"));
        Assert.Equal("\u0003a", Tree("\u0003a"));
        Assert.Equal(["e\u0301", Field("&curve=1"), "🐱", "\u0003", "x"], Fields.ParseElements($"e\u0301{Field("&curve=1")}🐱\u0003x"));
    }

    [Theory]
    [InlineData("Cat/Parts/Head", "1☺Parts/Head")]
    [InlineData("Cat/DRAW/Hint", "0☺Hint")]
    [InlineData("Cat/DRAW", "")]
    [InlineData("Cat", "1☺")]
    [InlineData("Mouse", "2☺Mouse")]
    public void Paths_lead_there_and_back(string target, string path)
    {
        var there = Scenes.Find(target);
        Assert.Equal(path, there.GeneratePath(home));
        Assert.Same(there, home.RestorePath(path));
        Assert.Empty(Logged);
    }

    [Fact]
    public void A_path_that_leads_nowhere_finds_the_name_elsewhere_and_says_so()
    {
        Assert.Equal("Head", home.RestorePath("0☺Head")!.Name);
        Assert.Contains("'Cat/DRAW' has nothing at '0☺Head'", Assert.Single(Logged).Text);
        Assert.Null(home.RestorePath("1☺Tail"));
    }

    [Fact]
    public void A_script_file_becomes_a_script()
    {
        var script = ScenarioText.Read("\uFEFFpaint «../Parts/Head»\r\n\t«../Parts/Body»\n\t«»\n\t«Hint»\n\t«/Mouse»\n", "cat");
        Assert.Equal(["1☺Parts/Head", "1☺Parts/Body", "", "0☺Hint", "Mouse"], script.Objects!.patches);
        Assert.Equal($"paint {Field("&object=0")}", script.Lines[0]);
        Assert.Equal(5, script.Lines.Length);
        var player = home.AddComponent<ScenarioPlayer>();
        player.SourceCode = script;
        Assert.Equal(["Head", "Body", "DRAW", "Hint", "Mouse"], player.GetAllObjectsForCommand<SceneObject>("paint").Select(o => o!.Name));
    }

    [Fact]
    public void Script_files_are_assets_that_know_their_place()
    {
        using var content = new TemporaryFolder();
        content.Write("Resources/Lessons/cat.scenario", "wait 1\nend");
        ContentFolder.Path = content.Path;
        ScenarioText.Register();
        var script = Resources.Load<TextWithFieldsAsset>("Lessons/cat")!;
        Assert.Equal(("Lessons/cat.scenario", "end"), (script.Name, script.Lines[1]));
    }

    [Fact]
    public void A_script_survives_its_stored_form()
    {
        var script = ScenarioText.Read("say «Hint»\nend", "cat");
        var copy = JsonRecords.Read<TextWithFieldsAsset>(JsonRecords.Write(script))!;
        Assert.Equal(script.Lines, copy.Lines);
        Assert.Equal(script.Objects!.patches, copy.Objects!.patches);
    }

    [Fact]
    public void A_tree_becomes_rows_of_cells()
    {
        var root = new ScenarioEntry();
        root.Add("say \"a\"");
        root.Subentries[0].Add(Scenes.Find("Cat/Parts/Head"));
        root.Duplicate(0);
        root.MoveDown(0);
        root.Remove(1);
        var head = root.Subentries[0].Subentries[0].ObjectData!;
        Assert.Equal($"\t\t\t\"say \"\"a\"\"\"{Environment.NewLine}SceneObject#{head.Id}\tCat/Parts/\tHead\t\t", root.ToText(ignoreLevel0: true));
    }

    [Theory]
    [InlineData("  // x", true)]
    [InlineData("(x)", false)]
    [InlineData(" ", false)]
    [InlineData(null, false)]
    public void Remarks_begin_with_a_sign(string? text, bool isRemark) => Assert.Equal(isRemark, text.IsScenarioComment());
}
