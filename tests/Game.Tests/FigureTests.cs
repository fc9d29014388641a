namespace Game.Tests;

public sealed class FigureTests : EngineTest
{
    private static readonly string[] Animals = ["cat", "caterpillar", "dog", "fish", "hamster", "parrot", "turtle"];

    private readonly Figure hamster;

    public FigureTests() => hamster = Figure.Build("hamster/hamster");

    private Animator Animate()
    {
        var animator = hamster.Object.AddComponent<Animator>();
        animator.Controller = Resources.Load<AnimatorController>("Animation/controllers/character");
        return animator;
    }

    private static string? PartAt(float x, float y) =>
        Picking.Raycast(new Ray(new Vector3(x, y, -1000), Vector3.UnitZ))?.Collider.GetComponent<FigurePart>()!.Touch;

    [Fact]
    public void A_touch_means_the_part_in_front()
    {
        Assert.Equal("Head", PartAt(0, 550));
        Assert.Equal("Body", PartAt(0, 130));
        Assert.Equal("ArmLeft", PartAt(-60, 270));
        Assert.Equal("ArmRight", PartAt(100, 270));
        Assert.Equal("LegLeft", PartAt(-140, 40));
        Assert.Equal("LegRight", PartAt(160, 40));
        Assert.Null(PartAt(0, 900));
        Assert.Equal([1, 2, 3, 3, 4, 4], hamster.Object.GetComponentsInChildren<FigurePart>().Select(p => p.Step).Order());
    }

    [Fact]
    public void Faces_take_turns()
    {
        var animator = Animate();
        Frames(10);
        Assert.Equal(["eyes-open", "mouth-happy"], Shown());
        animator.SetBool("Body_Drag", true);
        Frames(30);
        Assert.Equal(["eyes-closed", "mouth-open"], Shown());

        IEnumerable<string> Shown() =>
            new[] { "eyes-open", "eyes-closed", "mouth-happy", "mouth-open" }.Where(face => hamster.Transform.FindBelow(face)!.Object.IsActive);
    }

    [Theory]
    [InlineData("Head")]
    [InlineData("Body")]
    [InlineData("Left_Arm")]
    [InlineData("Right_Arm")]
    [InlineData("Left_Foot")]
    [InlineData("Right_Foot")]
    [InlineData("Tail")]
    [InlineData("Random")]
    public void Every_reaction_leads_back_to_rest(string trigger)
    {
        var animator = Animate();
        Frames(10);
        Assert.True(animator.CurrentState.IsTag("Start"));
        animator.SetTrigger(trigger);
        Frames(30);
        Assert.NotEqual("idle", animator.CurrentClip!.Name);
        Frames(60 * 5);
        Assert.Equal("idle", animator.CurrentClip!.Name);
        Assert.True(animator.CurrentState.IsTag("Start") && !animator.IsInTransition);
        Assert.Empty(Logged);
    }

    [Theory]
    [InlineData("easel", "START")]
    [InlineData(null, "DRAW")]
    [InlineData("watch", "DRAW", "Watch")]
    public void It_poses_on_the_easel_keeps_still_to_be_painted_and_watches_its_items(string? clip, params string[] flags)
    {
        var animator = Animate();
        foreach (var flag in flags) animator.SetBool(flag, true);
        Frames(60);
        Assert.Equal(clip, animator.CurrentClip?.Name);
        foreach (var flag in flags) animator.SetBool(flag, false);
        Frames(60);
        Assert.Equal("idle", animator.CurrentClip!.Name);
    }

    [Fact]
    public void Whatever_it_does_by_itself_it_answers_a_child_at_once()
    {
        var animator = Animate();
        Frames(10);
        animator.SetTrigger("Random");
        Frames(60);
        Assert.True(animator.CurrentState.IsTag("Start") && !animator.IsInTransition);
        animator.SetTrigger("Head");
        Frames(10);
        Assert.Equal("head", animator.CurrentClip!.Name);
    }

    [Fact]
    public void It_never_moves_under_the_pencil()
    {
        var animator = Animate();
        animator.SetTrigger("Random");
        Frames(30);
        animator.SetBool("DRAW", true);
        Frames(20);
        Assert.Null(animator.CurrentClip);
        animator.SetTrigger("Random");
        Frames(20);
        Assert.Null(animator.CurrentClip);
    }

    /// <summary>A limb has to grow out of something: the point where it hangs stays behind or on its neighbours.</summary>
    [Fact]
    public void No_movement_tears_a_joint_open()
    {
        var clips = Resources.LoadAll<AnimationClip>("Animation");
        Assert.True(clips.Count >= 12);
        var torn = new SortedSet<string>();
        foreach (var animal in Animals)
        {
            var figure = Figure.Build($"{animal}/{animal}");
            var player = figure.Object.AddComponent<ClipAnimation>();
            var parts = figure.Object.GetComponentsInChildren<FigurePart>().Where(p => p.Touch != "").ToList();
            foreach (var clip in clips)
            {
                var own = Resources.Load<AnimationClip>($"Animation/{animal}/{clip.Name}") ?? clip;
                var state = player.AddClip(own, clip.Name);
                player.Play(clip.Name);
                for (state.Time = 0; state.Time < clip.Length; state.Time += 0.05f)
                {
                    player.Sample();
                    foreach (var part in parts.Where(p => p.Touch is not "Body"))
                    {
                        var joint = part.Transform.Position;
                        if (!parts.Exists(p => p != part && p.GetComponent<Collider2D>()!.Contains(new Vector2(joint.X, joint.Y))))
                            torn.Add($"{animal}, {clip.Name}: {part.Object.Name}");
                    }
                }
                player.Stop();
            }
            EngineObject.Destroy(figure.Object);
        }
        Assert.Empty(torn);
    }
}
