namespace Vuro.ToolKit.Extras.Tests;

public class TaskTests : EngineTest
{
    [Fact]
    public void A_task_waits_frame_by_frame()
    {
        var frames = 0;
        var task = TaskUtilities.WaitWhile(() => ++frames < 3);
        Frames(1);
        Assert.False(task.IsCompleted);
        Frames(2);
        Assert.True(task.IsCompletedSuccessfully);
        Assert.True(TaskUtilities.WaitWhile(static () => throw new InvalidOperationException()).IsFaulted);
    }
}
