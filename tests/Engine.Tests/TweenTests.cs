namespace Vuro.Engine.Tests;

public class TweenTests : EngineTest
{
    [Theory]
    [InlineData(Ease.Linear, 1, 0.25, 0.25)]
    [InlineData(Ease.OutSine, 3, 0.5, 0.70710678)]
    [InlineData(Ease.InOutQuad, 7, 0.25, 0.125)]
    [InlineData(Ease.InCubic, 8, 0.5, 0.125)]
    [InlineData(Ease.OutExpo, 18, 0.5, 0.96875)]
    [InlineData(Ease.InCirc, 20, 0.6, 0.2)]
    [InlineData(Ease.OutElastic, 24, 0.3, 0.875)]
    [InlineData(Ease.OutBack, 27, 0.5, 1.0876975)]
    [InlineData(Ease.OutBounce, 30, 0.5, 0.765625)]
    [InlineData(Ease.Flash, 32, 0.5, 0.5)]
    [InlineData(Ease.Custom, 37, 0.5, 0.5)]
    public void Eases_have_their_numbers_and_shapes(Ease ease, int number, float t, float expected)
    {
        Assert.Equal(number, (int)ease);
        Assert.Equal(expected, Easing.Evaluate(ease, t), 1e-5f);
    }

    [Fact]
    public void Every_ease_begins_and_ends_in_place()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            if (ease != Ease.Zero) Assert.Equal(0, Easing.Evaluate(ease, 0), 1e-5f);
            Assert.Equal(1, Easing.Evaluate(ease, 1), 1e-5f);
        }
    }

    [Fact]
    public void A_sequence_stands_where_it_is_told_to()
    {
        var target = new SceneObject("target").Transform;
        var sequence = new TweenSequence();
        sequence.AppendPause(1);
        sequence.AppendMove(target, new Vector3(10, 0, 0), 1, Ease.Linear);
        sequence.AppendPause(1);
        sequence.AppendMove(target, new Vector3(10, 20, 0), 2, Ease.Linear);
        target.Position = new Vector3(4, 0, 0);
        Assert.Equal([new(4, 0, 0), new(7, 0, 0), new(10, 0, 0), new(10, 5, 0), new(10, 20, 0), new(7, 0, 0), new(4, 0, 0)],
            new[] { 0.5, 1.5, 2.5, 3.5, 9, 1.5, 0 }.Select(time =>
            {
                sequence.Seek(time);
                return target.Position;
            }));
    }

    [Fact]
    public void Short_moves_tell_when_they_have_arrived_unless_they_were_stopped()
    {
        var (first, second, gone) = (new SceneObject("a").Transform, new SceneObject("b").Transform, new SceneObject("c").Transform);
        var told = new List<string>();
        Tweens.LocalX(first, 8, 0.5f, () =>
        {
            told.Add("first");
            Tweens.Stop(second);
            Tweens.Scale(first, Vector3.Zero, 0.25f, () => told.Add("small"));
        }, Ease.Linear);
        Tweens.LocalPosition(second, Vector3.One, 1, () => told.Add("second"), Ease.Linear);
        Tweens.Scale(gone, Vector3.Zero, 0.5f, () => told.Add("gone"));
        Frames(1, 0.25f);
        first.LocalPosition += new Vector3(0, 3, 0);
        EngineObject.Destroy(gone.Object);
        Frames(4, 0.25f);
        Assert.Equal(["first", "small"], told);
        Assert.Equal(new Vector3(8, 3, 0), first.LocalPosition);
        Assert.Equal(new Vector3(0.25f), second.LocalPosition);
    }
}
