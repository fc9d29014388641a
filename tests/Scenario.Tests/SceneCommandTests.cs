using Vuro.ToolKit.Scenario.Commands;

namespace Vuro.ToolKit.Scenario.Tests;

public class SceneCommandTests : ScriptTest
{
    private readonly SceneObject home, a, b, all;

    /// <summary>The lesson has a, b and a group "all" of the wheels w1 and w2 and the door.</summary>
    public SceneCommandTests()
    {
        home = new SceneObject("lesson");
        a = Add("a", home);
        b = Add("b", home);
        all = Add("all", home);
        foreach (var name in new[] { "w1", "w2", "door" }) Add(name, all);
        all.AddComponent<SceneObjectGroup>();
    }

    private static SceneObject Add(string name, SceneObject parent)
    {
        var made = new SceneObject(name, parent.Transform);
        made.AddComponent<MeshRenderer>();
        made.AddComponent<Listener>();
        return made;
    }

    private abstract class Nodding : Behaviour
    {
        public string Heard = "";
        [ScriptMessage] private void Nod() => Heard += "nod";
    }

    private sealed class Listener : Nodding
    {
        [ScriptMessage] private void Wave(string text) => Heard += text;
        private void Secret(string text) => Heard += text;
    }

    /// <summary>The lesson's objects with their state: off in brackets, "-" without a visible renderer.</summary>
    private string Scene()
    {
        return string.Join(' ', home.Transform.Children.Select(c => Write(c.Object)));

        static string Write(SceneObject o)
        {
            var name = o.Name + (o.GetComponent<Renderer>() is { Enabled: true } ? "" : "-") + (o.GetComponent<Listener>() is { Enabled: true } ? "" : "!");
            if (o.Transform.Children.Count > 0) name += $"({string.Join(' ', o.Transform.Children.Select(c => Write(c.Object)))})";
            return o.IsActive ? name : $"[{name}]";
        }
    }

    [Theory]
    [InlineData("setactive 0 «a»\n\t«all»", "[a] b all([w1] [w2] [door])")]
    [InlineData("setactive 0 «a»\n\t; «b»\n\t«all/w1» \"not yet\"", "[a] b all(w1 w2 door)")]
    [InlineData("setactive 0 «a»\nsetactive «a»", "a b all(w1 w2 door)")]
    [InlineData("hide «a»", "a-! b all(w1 w2 door)")]
    [InlineData("hide NB=0 «a»\nhide B=0 «b»", "a! b- all(w1 w2 door)")]
    [InlineData("parent «b»\n\t«all»", "a b(w1 w2 door) all")]
    [InlineData("parent «a»\n\t«a»", "a b all(w1 w2 door)")]
    [InlineData("destroy «a»\n\t«all»", "b all")]
    [InlineData("destroy w1 «all»\ndestroy all/w2 «»", "a b all(w1 door)")]
    [InlineData("filter name=w regex=1 «all»\nsetactive 0 «all»", "a b all([w1] [w2] door)")]
    [InlineData("filter name=door inverse=1 layers=Default «all»\nsetactive 0 «all»", "a b all([w1] [w2] door)")]
    [InlineData("components_disable MeshRenderer Nothing «a»\ncomponents_remove Renderer Transform «b»", "a- b- all(w1 w2 door)")]
    [InlineData("components_disable Listener «a»\ncomponents_enable Listener «a»", "a b all(w1 w2 door)")]
    [InlineData("getparent up «all/w1»\ngetscenario me\nparent {me}\n\t{up}\nsetactive 0 {up}", "a b all w1 w2 door")]
    [InlineData("clone P «a»\n\t«all/w1»", "a b all(w2 door a)")]
    [InlineData("clone P children «a»\n\t«b»\n\t{copy} := «all/w1»\nhide {copy}", "a b(a) all(w1(a-!) w2 door)")]
    public void Commands_change_the_scene(string script, string expected)
    {
        Run(script, home: home);
        Assert.Equal(expected, Scene());
    }

    [Fact]
    public void A_clone_takes_over_what_its_letters_say()
    {
        a.Transform.LocalPosition = new Vector3(1, 0, 0);
        b.Transform.LocalPosition = new Vector3(2, 0, 0);
        b.Transform.LocalScale = new Vector3(3);
        (b.Tag, b.Layer) = ("wheel", 5);
        b.AddComponent<ClipAnimation>().AddClip(new AnimationClip(), "turn");
        Run("cloneB STLA «a»\n\t«b»", home: home);
        var clone = home.Transform.Children[^1].Object;
        Assert.Equal(("b", "wheel", 5), (clone.Name, clone.Tag, clone.Layer));
        Assert.Equal((new Vector3(1, 0, 0), new Vector3(3)), (clone.Transform.LocalPosition, clone.Transform.LocalScale));
        Assert.NotNull(clone.GetComponent<ClipAnimation>()!["turn"]);

        a.GetComponent<Renderer>()!.Enabled = false;
        Frames(1);
        Assert.False(clone.GetComponent<Renderer>()!.Enabled);
    }

    [Fact]
    public void Scripts_reach_only_what_was_made_for_them()
    {
        Run("send Wave hi «a»\nsend Nod «a»\nsend Secret no «a»\ncomponents_add Animator ScenarioPlayer «a»", home: home);
        Assert.Equal("hinod", a.GetComponent<Listener>()!.Heard);
        Assert.NotNull(a.GetComponent<Animator>());
        Assert.Null(a.GetComponent<ScenarioPlayer>());
    }

    [Fact]
    public void Events_carry_texts_and_the_lines_object()
    {
        var heard = new List<string>();
        MessageBus.Subscribe("one", (string x) => heard.Add(x));
        MessageBus.Subscribe("object", (string x, EngineObject? o) => heard.Add($"{x} {o?.Name}"));
        MessageBus.Subscribe("five", (string a, string b, string c, string d, string e) => heard.Add(a + b + c + d + e));
        Run("! one 1\nDispatch five 1 2 3 4 5 6\n!! object 2 «a»\n!! object 3\n! nobody\n! one 1 2\nsay done", home: home);
        Assert.Equal(["1", "12345", "2 a", "3 "], heard);
        Assert.StartsWith("done", Said);
        Assert.Single(Errors);
    }

    [Fact]
    public void The_end_is_an_event_that_knows_its_player()
    {
        var ended = new List<string>();
        EventHandler<ScenarioStagesEnd.ScenarioEndEventArgs> note = (sender, _) => ended.Add(((Stage.Stage)sender!).ScenarioPlayer.Object.Name);
        ScenarioStagesEnd.ScenarioEnd += note;
        Run("end\nEnd\nEND\nsay on", home: home);
        ScenarioStagesEnd.ScenarioEnd -= note;
        Assert.Equal(["lesson", "lesson"], ended);
        Assert.StartsWith("on", Said);
    }
}
