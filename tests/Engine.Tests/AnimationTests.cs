namespace Vuro.Engine.Tests;

public class AnimationTests : EngineTest
{
    private readonly List<string> heard = [];

    private sealed class Ear : Behaviour
    {
        public float level;
        public Action<string>? Hear;
        private void Munch(AnimationEvent e) => Hear?.Invoke($"{e.Function} {e.Int}");
        private void Say(string text) => Hear?.Invoke(text);
    }

    private SceneObject MakeFigure()
    {
        var figure = new SceneObject("Figure");
        figure.AddComponent<Ear>().Hear = heard.Add;
        var neck = new SceneObject("neck", figure.Transform);
        new SceneObject("head", neck.Transform).Transform.LocalPosition = new Vector3(10, 100, 0);
        return figure;
    }

    private static AnimationClip Clip(string json, string name = "clip")
    {
        var clip = JsonRecords.Read<AnimationClip>(json)!;
        clip.Name = name;
        return clip;
    }

    private static Transform Head(SceneObject figure) => figure.Transform.FindBelow("head")!;

    [Theory]
    [InlineData("0 0, 1 10 even", 0.5f, 5)]
    [InlineData("1 10 even", 0.5f, 5)]
    [InlineData("0 0, 1 10", 0.5f, 5)]
    [InlineData("0 0, 1 10 quick", 0.5f, 8.75f)]
    [InlineData("0 0, 1 10 slow", 0.5f, 1.25f)]
    [InlineData("0 0, 1 10 over", 0.5f, 10.876975f)]
    [InlineData("0 0, 1 10 back", 0.5f, -0.876975f)]
    [InlineData("0 3, 1 10 jump", 0.99f, 3)]
    [InlineData("0 3, 1 10 jump", 1, 10)]
    [InlineData("0 3, 1 10 jump", 7, 10)]
    public void Eases_arrive_as_they_say(string keys, float time, float expected)
    {
        var player = new SceneObject("target").AddComponent<ClipAnimation>();
        var state = player.AddClip(Clip($$"""{ "length": 9, "parts": [ { "x": "{{keys}}" } ] }"""), "move");
        (state.Enabled, state.Time) = (true, time);
        player.Sample();
        Assert.Equal(expected, player.Transform.LocalPosition.X, 1e-4f);
    }

    [Fact]
    public void A_clip_moves_parts_from_where_they_rest_by_the_figures_measure()
    {
        var figure = MakeFigure();
        var style = figure.AddComponent<MotionStyle>();
        style.Size = 200;
        style.Parts = [new PartStyle { Part = "head", Strength = 0.5f }];
        var player = figure.AddComponent<ClipAnimation>();
        player.AddClip(Clip("""
            { "parts": [
              { "part": "head", "y": "1 0.1 even", "turn": "1 90 even", "tall": "1 1.4 even", "shown": "0.5 0" },
              { "part": "tail", "turn": "1 90" },
              { "fields": [ { "field": "Ear.level", "keys": "0 1, 1 3 even" } ] } ] }
            """), "nod");
        player.Play("nod");

        Frames(1, 0.25f);
        Assert.True(Head(figure).Object.IsActive);
        Frames(1, 0.25f);
        Assert.Equal(new Vector3(10, 105, 0), Head(figure).LocalPosition);
        Assert.Equal(22.5f, Head(figure).LocalEulerAngles.Z, 1e-3f);
        Assert.Equal(1.1f, Head(figure).LocalScale.Y, 1e-5f);
        Assert.False(Head(figure).Object.IsActive);
        Assert.Equal(2, figure.GetComponent<Ear>()!.level);

        Frames(3, 0.25f);
        Assert.False(player.IsPlaying);
        Assert.Equal(110, Head(figure).LocalPosition.Y);
        Assert.Empty(Logged);
    }

    [Theory]
    [InlineData(ClipWrap.Once, 1, "2 4 4 4", false)]
    [InlineData(ClipWrap.ClampForever, 1, "2 4 4 4", true)]
    [InlineData(ClipWrap.Loop, 1, "2 0 2 0", true)]
    [InlineData(ClipWrap.PingPong, 1, "2 4 2 0", true)]
    [InlineData(ClipWrap.Once, -1, "2 0 0 0", false)]
    public void The_end_of_a_clip_follows_its_wrap_mode(ClipWrap wrap, float speed, string positions, bool stillPlays)
    {
        var target = new SceneObject("target");
        var player = target.AddComponent<ClipAnimation>();
        var clip = new AnimationClip();
        clip.Add("", ClipChannel.X, Curve.Line(0, 0, 0.5f, 4));
        var state = player.AddClip(clip, "move");
        (state.WrapMode, state.Speed) = (wrap, speed);
        if (speed < 0) state.Time = state.Length;
        player.Play("move");
        var seen = new List<float>();
        for (var i = 0; i < 4; i++)
        {
            Frames(1, 0.25f);
            seen.Add(target.Transform.LocalPosition.X);
        }
        Assert.Equal(positions, string.Join(' ', seen));
        Assert.Equal(stillPlays, player.IsPlaying);
    }

    [Fact]
    public void Events_come_once_for_each_pass()
    {
        var figure = MakeFigure();
        var player = figure.AddComponent<ClipAnimation>();
        player.AddClip(Clip("""
            { "length": 1, "wrap": "loop", "events": [
              { "time": 0, "function": "Say", "text": "start" }, { "time": 0.5, "function": "Munch", "int": 3 }, { "time": 0.9, "function": "Nobody" } ] }
            """), "eat");
        player.Play("eat");
        Frames(9, 0.25f);
        Assert.Equal(["start", "Munch 3", "start", "Munch 3", "start"], heard);
        Assert.Empty(Logged);
    }

    [Fact]
    public void A_call_from_a_clip_may_bring_the_next_clip()
    {
        var figure = MakeFigure();
        var player = figure.AddComponent<ClipAnimation>();
        player.AddClip(Clip("""{ "length": 1, "events": [ { "time": 0.5, "function": "Say", "text": "next" } ] }"""), "first");
        figure.GetComponent<Ear>()!.Hear = name =>
        {
            player.AddClip(Clip("""{ "length": 1 }"""), name);
            player.Play(name);
        };
        player.Play("first");
        Frames(3, 0.25f);
        Assert.True(player.IsPlayingClip("next"));
        Assert.Empty(Logged);
    }

    [Fact]
    public void What_others_moved_before_a_clip_begins_is_where_it_begins_and_a_copy_knows_how_it_rests()
    {
        var figure = MakeFigure();
        var player = figure.AddComponent<ClipAnimation>();
        player.AddClip(Clip("""{ "parts": [ { "part": "head", "x": "1 8 even, 2 0 even" } ] }"""), "nod");
        player.Play("nod");
        Frames(4, 0.25f);
        Assert.Equal(18, Head(figure).LocalPosition.X);

        var copy = figure.Copy();
        copy.GetComponent<ClipAnimation>()!.Play("nod");
        Frames(8, 0.25f);
        Assert.Equal(10, Head(copy).LocalPosition.X);

        Head(figure).LocalPosition = new Vector3(50, 0, 0);
        player.Play("nod");
        Frames(4, 0.25f);
        Assert.Equal(58, Head(figure).LocalPosition.X);
    }

    [Fact]
    public void A_mistake_in_a_clip_is_named_and_spoils_only_its_line()
    {
        var clip = Clip("""{ "parts": [ { "part": "head", "turn": "0 0, 1 5 wobbly", "x": "1 2" } ] }""", "nod");
        Assert.Equal(1, clip.Length);
        Assert.Contains("Clip 'nod', part 'head', Turn: 'wobbly' is no ease", Assert.Single(Logged).Text);
    }
}
