/*
 * Writes a folder in which drawing, lesson, clip, controller, material, text and shader agree with
 * each other, then spoils something in it and compares the build's messages word for word. Change
 * edits a source file, and Build runs all steps and checks over the folder and returns the
 * mistakes, none if the folder is right. Source and target folder stay the same within a test, so
 * a later Build meets what an earlier one left behind.
 */
using Vuro.ContentBuilder.Checks;

namespace Vuro.ContentBuilder.Tests;

/// <summary>A small content folder without mistakes, and what the build says when one is made in it.</summary>
public sealed class MistakeTests : ContentTest
{
    /// <summary>
    /// Paths relative to the source folder, with forward slashes. They have to be constants because
    /// attributes use them as arguments.
    /// </summary>
    private const string
        Drawing = "art/cat/cat.svg", Lesson = "Resources/Lessons/cat.scenario", Clip = "clips/cat/nod.json", Controller = "clips/controllers/character.json",
        Material = "Resources/Painting/Materials/star.material.json", Star = "art/interface/star.svg", English = "Texts/en.json";

    public MistakeTests()
    {
        Write(Drawing, """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" data-pivot="50,90">
              <g id="head" data-pivot="50,50" data-step="1">
                <path id="head-paper" fill="#fff" d="M20 20H80V80H20Z"/>
                <path id="head-outline" fill="none" stroke="#222" stroke-width="8" d="M20 20H80V80H20Z"/>
              </g>
              <g id="face" data-on="head">
                <circle id="nose" style="stroke:none;
                  fill:red" cx="50" cy="50" r="5"/>
                <g id="mouth-happy"/>
              </g>
            </svg>
            """);
        // The remark in the first line names «nobody», which does not exist. As the folder counts
        // as free of mistakes, this also shows that remarks are not checked.
        Write(Lesson, """
            ; the cat: «nobody» is asked here
            focuson time=0 size=0.8 «step 1»
            paint «step 1»
            endpaint 1
            trigger Alive «figure»
            end
            """);
        Write(Clip, """
            { "parts": [
              { "part": "head", "turn": "0 0, 0.5 -8 quick",
                "fields": [ { "field": "Camera.Far",
                  "keys": "0 1" } ] } ],
              "events": [
              { "time": 0.2, "function": "Hear" } ] }
            """);
        Write("clips/hop.json", """{ "events": [ { "function": "Hear" } ] }""");
        // The clip is named as the game loads it: Animation/cat/nod stands for the source file
        // clips/cat/nod.json.
        Write(Controller, """
            { "triggers": [ "Alive" ],
              "states": [ { "name": "Rest" }, { "name": "Hop", "clip": "Animation/cat/nod" } ],
              "ways": [
              { "from": "Rest", "to": "Hop", "when": "Alive" } ] }
            """);
        // Two files need this drawing: the row in the program file, by "star", and the material,
        // by Art/interface/star. A test that deletes it has to expect a mistake from both or
        // delete the material as well.
        Write(Star, """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9" data-pixels="1"><path d="M0 0H9V9Z"/></svg>""");
        Write(English, """{ "Terms": { "zuna/STAR": "Star" } }""");
        Write("shaders/ink.glsl", "#pragma shader Ink\n#pragma texture _PictureTex white\n#pragma value _Shade 1\n#pragma pass\n#pragma fragment\nvoid main() {}\n");
        Write(Material, """{ "Shader": "Ink", "Textures": { "_PictureTex": "Art/interface/star" } }""");
    }

    /// <summary>
    /// Steps and checks are new for each call, while Code and the target folder are shared by all
    /// calls within one test.
    /// </summary>
    private IReadOnlyList<string> Build() => new ContentBuild(Source(""), Target(""), "1", [new VectorStep(), new TemplateStep(), new CopyStep()],
        new LessonCheck(Code), new FigureCheck(), new RecordCheck(Code), new ClipCheck(Code), new ControllerCheck(), new ReferenceCheck(), new MaterialCheck(), new CodeCheck(Code)).Run();

    private void Change(string file, string right, string wrong)
    {
        var text = File.ReadAllText(Source(file));
        // Replace does nothing when the text is not found, and the case would then test an
        // unspoiled folder. This makes an outdated case fail with a clear reason instead.
        Assert.Contains(right, text);
        // Replaces every occurrence, so the text to look for must be long enough to hit one place.
        // The path M20 20H80 stands in both paper and outline, which is why the cases for the
        // outline start at its colour.
        Write(file, text.Replace(right, wrong));
    }

    [Theory]
    // A drawing.
    [InlineData(Drawing, "fill=\"#fff\"", "fill=\"none\"", 3, "head/head-paper: paper to be painted needs a fill, such as fill=\"#fff\".")]
    [InlineData(Drawing, "fill=\"#fff\"", "fill=\"url(#missing)\"", 3, "head-paper: fill=\"url(#missing)\" names nothing in this drawing: write a colour as #rrggbb, or none.")]
    [InlineData(Drawing, "id=\"head-paper\"", "id=\"paper\"", 2, "head: a part to be painted needs its paper: a closed shape with the id \"head-paper\".")]
    [InlineData(Drawing, "stroke=\"#222\"", "stroke=\"#2222g2\"", 4, "head-outline: stroke=\"#2222g2\" is no colour: write #rrggbb, or none.")]
    [InlineData(Drawing, "fill:red", "fill:redd", 7, "nose: fill=\"redd\" is no colour: write #rrggbb, or none.")]
    [InlineData(Drawing, "r=\"5\"", "r=\"5,5\"", 8, "nose: r=\"5,5\" is no number: write one such as 2.5.")]
    [InlineData(Drawing, "#222\" stroke-width=\"8\" d=\"M20 20H80", "#222\" stroke-width=\"8\" d=\"M20 20K80", 4, "head-outline: 'K' draws nothing: the letters of a path are M L H V C S Q T A Z.")]
    [InlineData(Drawing, "#222\" stroke-width=\"8\" d=\"M20 20H80", "#222\" stroke-width=\"8\" d=\"M20 20L80", 4, "head-outline: 'L' takes 2 numbers at a time, not 1.")]
    [InlineData(Drawing, "data-pivot=\"50,50", "data-pivto=\"50,50", 2, "head: data-pivto means nothing here; there are data-on, data-pivot, data-slot, data-step, data-touch.")]
    [InlineData(Drawing, "<path id=\"head-paper\"", "<path data-step=\"1\" id=\"head-paper\"", 3, "path: data-step means nothing here; only a group with an id has notes.")]
    [InlineData(Drawing, "data-step=\"1\"", "data-step=\"1\" data-touch=\"Haed\"", 2, "head: data-touch=\"Haed\" is no part of a body; there are Head, Body, ArmLeft, ArmRight, LegLeft, LegRight, Tail.")]
    [InlineData(Drawing, "data-step=\"1\"", "data-step=\"1\" data_touch=\"Head\"", 2, "head: data_touch means nothing here; there are data-on, data-pivot, data-slot, data-step, data-touch.")]
    [InlineData(Drawing, "data-step=\"1\"", "data-step=\"1\" style=\"display:none\"", 2, "head: a part to be painted must be visible, and so must the layer in which it lies.")]
    [InlineData(Drawing, "id=\"face\" data-on=\"head\"", "id=\"face\"", 6, "face: its data-on must name the part on which it lies, one with a data-step")]
    [InlineData(Drawing, "mouth-happy", "mouth", 6, "face: there is no group \"mouth-happy\" in it")]
    // A lesson.
    [InlineData(Lesson, "size=0.8", "sze=0.8", 2, "\"focuson\": \"sze=0.8\" means nothing here; there are time=, size=, nosafe")]
    [InlineData(Lesson, "size=0.8", "size=big", 2, "\"focuson\": \"size=big\" must give a number")]
    [InlineData(Lesson, "«figure»", "«fugure»", 5, "there is no «fugure» here; there are «step 1», «all parts», «figure», «face»")]
    [InlineData(Lesson, "Alive «figure»", "Alive «figure/..»", 5, "there is no «figure/..» here; there are «step 1», «all parts», «figure», «face»")]
    [InlineData(Lesson, "paint «step 1»", "paint «face»", 3, "a lesson does not paint «face» but «step 1»")]
    [InlineData(Lesson, "\npaint", "\npiant", 3, "there is no command \"piant\"; a label begins with a remark sign, as in \";piant\"")]
    [InlineData(Lesson, "Alive", "Alife", 5, "clips/controllers/character.json has no trigger 'Alife'; there are Alive")]
    // A clip, and what plays it.
    [InlineData(Clip, "quick", "quik", 2, "'quik' is no ease: choose even, soft, quick, slow, over, back, jump")]
    [InlineData(Clip, "0.5 -8", "0,5 -8", 2, "'0' is no key: write a time, a value and perhaps an ease")]
    [InlineData(Clip, "0 1", "zero 1", 4, "'zero 1' is no key: write a time, a value and perhaps an ease")]
    [InlineData(Clip, "Camera", "Kamera", 3, "there is no component 'Kamera'")]
    [InlineData(Clip, "Hear", "Heer", 6, "nothing answers to 'Heer': choose Hear")]
    [InlineData(Controller, "\"to\": \"Hop\"", "\"to\": \"Hopp\"", 4, "there is no state 'Hopp' here")]
    [InlineData(Controller, "\"when\": \"Alive\"", "\"when\": \"not Alife\"", 4, "there is no 'Alife' here; there are Alive")]
    // Other files.
    [InlineData(Material, "star", "stra", 1, "there is no file art/interface/stra")]
    [InlineData(Material, "PictureTex", "PictureTx", 1, "no shader has a '_PictureTx'")]
    [InlineData(Material, "\"Textures\"", "\"Values\": { \"_Shade\": \"#888\" }, \"Textures\"", 1, "'_Shade' must be up to four numbers, such as [0.5, 0.5, 0.5, 1] for a grey")]
    [InlineData(Material, "Ink", "Inc", 1, "there is no shader Inc")]
    public void A_mistake_is_named_with_its_line(string file, string right, string wrong, int line, string message)
    {
        Change(file, right, wrong);
        // Comparing the whole list also demands that one slip brings one message, without others
        // following from it.
        Assert.Equal([$"{Source(file)}({line}) : error : {message}"], Build());
    }

    [Fact]
    public void A_drawing_and_a_text_that_code_names_must_be_there()
    {
        Assert.Empty(Build());
        File.Delete(Source(Star));
        // The material names the same drawing and would add a mistake of its own.
        File.Delete(Source(Material));
        Assert.Equal([$"{CodeFile}(5) : error : there is no drawing art/interface/star.svg"], Build());
        Change(English, "STAR", "STRA");
        // Both mistakes belong to the same row of the program file, the text before the drawing.
        Assert.Equal([$"{CodeFile}(5) : error : Texts/en.json has no text \"zuna/STAR\"", $"{CodeFile}(5) : error : there is no drawing art/interface/star.svg"], Build());
    }

    [Fact]
    public void A_table_of_the_code_is_named_with_the_line_of_its_row()
    {
        // A bare file name and a word are enough: Row.cs is found below the code folder, and "Sky"
        // stands in its fifth line.
        var mistake = Code.Mistake("it needs a lamp", "Row.cs", "Sky");
        Assert.Equal((CodeFile, 5), (mistake.File, mistake.Line));
    }

    [Fact]
    public void A_command_must_be_in_a_table()
    {
        // The path climbs out of the source folder into the code folder beside it. The message
        // shows the path without the "..", hence GetFullPath below.
        Write("../code/Scenario/StageHum.cs", "[Stage(\"hum\")]\npublic sealed class StageHum : Stage;");
        Assert.Equal([$"{Path.GetFullPath(Source("../code/Scenario/StageHum.cs"))}(1) : error : no table has the command \"hum\": add its class to BuiltInStages.cs, or to ScenarioStages.cs of the game"], Build());
        Write("../code/Scenario/Stages.cs", "Type[] All = [typeof(StageHum)];");
        // Going up twice from code/Game/Row.cs gives the code folder again. A new ProgramText is
        // made for it because Code was in use before the table was written.
        Assert.Empty(new ContentBuild(Source(""), Target(""), "1", [], new CodeCheck(new ProgramText(Path.GetDirectoryName(Path.GetDirectoryName(CodeFile))!))).Run());
    }

    [Fact]
    public void All_mistakes_are_told_at_once_and_each_once()
    {
        // Six slips in three files, two in each. They are made in another order than the one
        // expected below, which goes by path and then by line.
        Change(Drawing, "#222", "#2222g2");
        Change(Drawing, "fill:red", "fill:redd");
        Change(Lesson, "size=0.8", "sze=0.8");
        Change(Lesson, "\npaint", "\npiant");
        Change(Clip, "quick", "quik");
        Change(Clip, "Hear", "Heer");
        // The second run must tell the same again, though no file has changed since the first.
        // Splitting "art/cat/cat.svg(4) : error : ..." at the brackets gives the path and then the
        // line; the folder and the separator after it are cut off the path.
        for (var run = 0; run < 2; run++)
            Assert.Equal([(Drawing, 4), (Drawing, 7), (Clip, 2), (Clip, 6), (Lesson, 2), (Lesson, 3)], Build().Select(m => m.Split('(', ')')).Select(m => (m[0][(Source("").Length + 1)..], int.Parse(m[1]))));
    }

    [Fact]
    public void What_many_places_suffer_from_is_told_once()
    {
        // None of these clips has its part: clips in clips/cat belong to art/cat/cat.svg, which
        // has no tail. Four equal messages become one, placed at the first file, with the other
        // three counted.
        for (var i = 0; i < 4; i++) Write($"clips/cat/{i}.json", "{ \"parts\": [ { \"part\": \"tail\" } ] }");
        Assert.Equal([$"{Source("clips/cat/0.json")}(1) : error : {Drawing} has no part 'tail' (and so in 3 more places)"], Build());
    }

    /// <summary>A file without changes is looked at again only if something that it asked for has changed.</summary>
    [Fact]
    public void Another_file_can_make_a_mistake_of_what_was_right()
    {
        Assert.Empty(Build());
        // The nose is a circle with an id and not a group, yet a clip may name it, so the folder
        // is still right.
        Change(Clip, "\"head\"", "\"nose\"");
        Assert.Empty(Build());
        // Now the drawing changes and the clip does not, but the mistake belongs to the clip. A
        // build that looked at changed files alone would miss it, and would also keep it after the
        // name is put back.
        Change(Drawing, "nose", "snout");
        Assert.Equal([$"{Source(Clip)}(2) : error : art/cat/cat.svg has no part 'nose'"], Build());
        Change(Drawing, "snout", "nose");
        Assert.Empty(Build());
        // The same for a file that disappears: the controller is untouched and has to be looked at
        // again because its clip is gone.
        File.Delete(Source(Clip));
        Assert.Equal([$"{Source(Controller)}(2) : error : there is no file clips/cat/nod"], Build());
    }
}
