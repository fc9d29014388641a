namespace Vuro.Engine.Tests;

public sealed class PlayedTimeTests
{
    [Fact]
    public void A_few_slow_frames_count_as_usual_ones_and_many_in_full()
    {
        const float usual = 1 / 60f, slow = 0.3f;
        var time = new PlayedTime();
        for (var i = 0; i < 60; i++) Assert.Equal(usual, time.Next(usual, usual));
        Assert.InRange(time.Next(slow, usual) + time.Next(slow, usual), 0, 0.1f);
        Assert.Equal(usual, time.Next(usual, usual));
        var last = 0f;
        for (var i = 0; i < 20; i++) last = time.Next(slow, usual);
        Assert.Equal(slow, last);
        // The game's own slower frames, while nobody touches anything.
        Assert.Equal(0.1f, new PlayedTime().Next(0.1f, 0.1f));
    }
}
