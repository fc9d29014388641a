namespace Vuro.Engine.Tests;

public class LifeCycleTests : EngineTest
{
    private static readonly List<string> Calls = [];

    public LifeCycleTests() => Calls.Clear();

    private sealed class Witness : Behaviour
    {
        public Witness? Friend;
        public string Label = "";
        public Action? OnFirstUpdate, OnLeaving;
        private bool updated;

        private void Say(string what) => Calls.Add($"{Label}{what}");
        protected override void Wake() => Say("wake");
        protected override void OnEnable() => Say("enable");
        protected override void Start() => Say("start");
        protected override void OnDisable() => Say("disable");

        protected override void OnDestroy()
        {
            Say("destroy");
            OnLeaving?.Invoke();
        }

        protected override void LateUpdate() => Say("late");
        protected override void OnQuit() => Say("quit");

        protected override void Update()
        {
            Say("update");
            if (updated) return;
            updated = true;
            OnFirstUpdate?.Invoke();
        }
    }

    private static Witness Make(string label, Transform? parent = null)
    {
        var witness = new SceneObject(label, parent).AddComponent<Witness>();
        witness.Label = label;
        return witness;
    }

    [Fact]
    public void A_frame_knows_how_far_it_lies_between_two_fixed_steps()
    {
        Time.FixedStep = 0.1f;
        var shares = new List<float>();
        for (var i = 0; i < 5; i++)
        {
            Frames(1, 0.075f);
            shares.Add(MathF.Round(Time.StepShare, 2));
        }
        Assert.Equal([0.75f, 0.5f, 0.25f, 0, 0.75f], shares.Select(s => s > 0.99f ? 0 : s));
    }

    [Fact]
    public void Callbacks_come_in_their_order()
    {
        var a = Make("a");
        Assert.Equal(["wake", "enable"], Calls);
        Calls.Clear();

        Frames(1);
        a.Object.SetActive(false);
        Frames(1);
        a.Object.SetActive(true);
        Frames(1);
        EngineObject.Destroy(a.Object);
        Assert.False(a.IsAlive);
        Frames(1);
        Assert.Equal(["astart", "aupdate", "alate", "adisable", "aenable", "aupdate", "alate", "adisable", "adestroy"], Calls);
    }

    [Fact]
    public void A_component_on_a_sleeping_object_wakes_with_it_and_only_then()
    {
        var parent = new SceneObject("parent");
        parent.SetActive(false);
        var child = Make("c", parent.Transform);
        Frames(1);
        Assert.Empty(Calls);
        parent.SetActive(true);
        Assert.Equal(["cwake", "cenable"], Calls);
        Assert.True(child.IsActiveAndEnabled);
    }

    [Fact]
    public void What_an_update_destroys_or_adds_does_not_disturb_the_frame()
    {
        var a = Make("a");
        var b = Make("b");
        Witness? late = null;
        a.OnFirstUpdate = () =>
        {
            EngineObject.Destroy(b.Object);
            late = Make("new ");
            throw new InvalidOperationException("broken on purpose");
        };
        Make("c");
        Calls.Clear();
        Frames(1);
        Assert.Equal(["astart", "bstart", "cstart", "aupdate", "wake", "enable", "cupdate", "new start", "alate", "clate", "new late", "bdisable", "bdestroy"], Calls);
        Assert.Equal(EngineLogLevel.Exception, Assert.Single(Logged).Level);
        Assert.True(late!.IsAlive);
    }

    [Fact]
    public void A_copy_carries_data_and_points_into_itself()
    {
        var outside = Make("outside");
        var parent = Make("p");
        var child = Make("k", parent.Transform);
        parent.Friend = child;
        child.Friend = outside;
        child.Enabled = false;
        Calls.Clear();

        var copy = parent.Object.Copy().GetComponent<Witness>()!;
        Assert.Equal(["pwake", "penable", "kwake"], Calls);
        var childCopy = copy.Transform.Children[0].Object.GetComponent<Witness>()!;
        Assert.Same(childCopy, copy.Friend);
        Assert.Same(outside, childCopy.Friend);
        Assert.False(childCopy.Enabled);
    }

    [Theory]
    [InlineData("head", true)]
    [InlineData("figure/neck/head", true)]
    [InlineData("/figure/neck/head", true)]
    [InlineData("/head", false)]
    [InlineData("neck/head", false)]
    [InlineData("figure/", false)]
    public void Objects_are_found_by_name_or_by_their_way_from_the_top(string name, bool isFound)
    {
        var figure = new SceneObject("figure");
        var head = new SceneObject("head", new SceneObject("neck", figure.Transform).Transform);
        Assert.Same(isFound ? head : null, Scenes.Find(name));
        Assert.Same(figure, Scenes.Find("/figure"));
        head.SetActive(false);
        Assert.Null(Scenes.Find(name));
    }

    [Fact]
    public void A_template_sleeps_out_of_sight_until_it_is_copied()
    {
        var template = Scenes.MakeTemplate(() => Make("t").Object);
        Assert.Empty(Calls);
        Assert.Empty(Scenes.All<Witness>());
        template.Copy();
        Assert.Equal(["twake", "tenable"], Calls);
        Assert.Single(Scenes.All<Witness>());
    }

    [Fact]
    public void A_scene_load_destroys_the_old_before_the_new_wakes_and_spares_survivors()
    {
        Scenes.Define(1, "game", () => { Make("new1 "); Make("new2 "); Calls.Add("built"); });
        Make("old ");
        var survivor = Make("survivor ");
        survivor.Object.SurviveSceneLoads();
        Scenes.Loaded += _ => Calls.Add("loaded");
        Frames(1);
        Calls.Clear();
        Scenes.Load("game");
        Frames(1);
        Assert.Equal(["old update", "survivor update", "old late", "survivor late", "old disable", "old destroy", "built",
            "new1 wake", "new1 enable", "new2 wake", "new2 enable", "loaded"], Calls);
        Assert.True(survivor.IsAlive);
        Assert.Equal("game", Scenes.Active.Name);
    }

    [Fact]
    public void Quitting_tells_everyone_before_the_first_is_destroyed()
    {
        Make("a");
        Make("b");
        Frames(1);
        Calls.Clear();
        GameLoop.Quit();
        Assert.Equal(["aquit", "bquit", "adisable", "adestroy", "bdisable", "bdestroy"], Calls);
    }

    [Fact]
    public void Messages_reach_every_component_with_such_a_method()
    {
        var target = new SceneObject("target");
        var first = target.AddComponent<Listener>();
        var second = target.AddComponent<Listener>();
        target.SendMessage("Touch");
        target.SendMessage("Touch", "argument");
        target.SendMessage("Named", "argument");
        target.SendMessage("Nobody");
        Assert.Equal(["touch", "touch", "argument"], first.Heard);
        Assert.Equal(first.Heard, second.Heard);
        Assert.Empty(Logged);
    }

    private sealed class Listener : Behaviour
    {
        public readonly List<string> Heard = [];
        private void Touch() => Heard.Add("touch");
        private void Named(string text) => Heard.Add(text);
    }

    [Fact]
    public void What_is_destroyed_before_its_first_frame_never_starts()
    {
        var a = Make("a");
        EngineObject.Destroy(a);
        Calls.Clear();
        Frames(1);
        Assert.Equal(["adisable", "adestroy"], Calls);
    }

    [Fact]
    public void Nothing_stays_behind_below_a_destroyed_object_or_in_a_left_scene()
    {
        var parent = Make("parent");
        EngineObject.Destroy(parent.Object);
        var child = Make("child", parent.Transform);
        Frames(1);
        Assert.False(child.IsAlive);

        var last = Make("last");
        Witness? straggler = null;
        last.OnLeaving = () => straggler = Make("straggler");
        Scenes.Define(1, "next", () => { });
        Scenes.Load(1);
        Frames(1);
        Assert.False(straggler!.IsAlive);
    }
}
