namespace Vuro.ToolKit.Scenario.Tests;

public class CheckTests : ScriptTest
{
    private static IEnumerable<string> Check(string script) => ScenarioCheck.Run(ScenarioText.Read(script, "cat.scenario")).Select(p => p.ToString());

    [Theory]
    [InlineData("say a\ndanse b\nend", "cat.scenario:2: there is no command \"danse\"; a label begins with a remark sign, as in \";danse\"")]
    [InlineData("wait soon\nend", "cat.scenario:1: \"wait\": SECONDS must be a number, not \"soon\"")]
    [InlineData("goto\nend", "cat.scenario:1: \"goto\": LABEL is missing")]
    [InlineData("goto ;a lop\n;a\nend", "cat.scenario:1: \"goto\": \"lop\" means nothing here; there are loop")]
    [InlineData("goto ;b\n;a\nend", "cat.scenario:1: there is no label \";b\" to go to")]
    [InlineData("nested thread=A 2\n\tend", "cat.scenario:1: \"nested\": \"2\" means nothing here; there are thread=")]
    [InlineData("send Wave\nend", "cat.scenario:1: \"send\": there is no object to work on; it is written «name»")]
    [InlineData("if 1 2\n\tend", "cat.scenario:1: \"if\" takes a number, or two values with a sign between them")]
    [InlineData("if 1 => 2\n\tend", "cat.scenario:1: \"if\" takes a number, or two values with a sign between them")]
    [InlineData("wait 1\n\tsay a\nend", "cat.scenario:2: the line stands under \"wait\" and never runs")]
    [InlineData("nested\n\t; back to start >\nend", "cat.scenario:2: the remark ends in \">\", which acts as after any command")]
    [InlineData("macro a x y=1\n\tsay x\na\nend", "cat.scenario:3: \"a\": x is missing")]
    [InlineData("macro a x\n\twait y\na 1\nend", "cat.scenario:2: \"wait\": SECONDS must be a number, not \"y\"")]
    [InlineData("«Hat»\nend", "cat.scenario:1: the object belongs to no command")]
    [InlineData(" := 1\nend", "cat.scenario:1: there is no name before \":=\"")]
    [InlineData("say a\nsay b", "cat.scenario:2: the script never says \"end\"")]
    public void Mistakes_are_found_with_their_line(string script, string problem) => Assert.Equal(problem, Assert.Single(Check(script)));

    [Fact]
    public void A_sound_script_has_no_mistakes() => Assert.Empty(Check("""
        ; cat
        [n] := 1:4
        {head} := «Head»
        macro greet who time=1
        	wait time
        	say [who] {}
        	send Wave {}
        macro hold {clip}
        	anim {clip} S=0 {}
        hold still «Head»
        greet you «Head»
        	«Hat» {hat}
        nested [n] thread=B
        	wait 0.5:1.5 >
        ;again
        if [n] > 3
        	goto ;again loop
        	goto ;part1:2
        ;part1 say a
        ;part2
        say "anything at all
        end
        """));

    [Fact]
    public void A_players_script_is_checked_against_its_scene()
    {
        var player = Make("send Wave «Head»\n\t«Tail»\n\t«»\nend");
        _ = new SceneObject("Head", player.Transform);
        Assert.Equal("cat.scenario:2: the object is not there", Assert.Single(ScenarioCheck.Run(player)).ToString());
    }

    [Fact]
    public void A_player_notes_the_lines_that_run_nothing()
    {
        var player = Make("say a\n; remark\nwrong\nnested 1 >\n\tend");
        player.InitOnStart = true;
        Frames(1);
        Assert.Equal([1, 2], player.ErrorsLines);
        player.ClearErrorLines();
        Assert.Empty(player.ErrorsLines);
    }
}
