namespace Game.Tests;

public class ClipContentTests : EngineTest
{
    [Fact]
    public void Every_clip_and_controller_of_the_game_can_be_read()
    {
        var clips = Resources.LoadAll<AnimationClip>("Animation");
        Assert.NotEmpty(clips);
        Assert.All(clips, c => Assert.True(c.Length > 0, c.Name));
        foreach (var controller in Resources.LoadAll<AnimatorController>("Animation/controllers"))
        {
            var animator = new SceneObject(controller.Name).AddComponent<Animator>();
            animator.Controller = controller;
            Frames(1);
        }
        Assert.Empty(Logged);
    }
}
