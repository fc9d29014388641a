namespace Vuro.Engine;

/// <summary>The one way by which other threads hand work to the main thread.</summary>
public static class MainThread
{
    private static readonly Lock Gate = new();
    private static List<Action> queue = [], batch = [];
    private static Thread? thread;
    private static int run;

    public static bool IsCurrent => thread == null || thread == Thread.CurrentThread;

    /// <summary>Runs the action early in the next frame, in the order of the calls. Callable from any thread.</summary>
    public static void Post(Action action)
    {
        lock (Gate) queue.Add(action);
    }

    /// <summary>
    /// For work that may outlast the run of the engine in which it began, as between two tests: it is posted to that run or to
    /// none, so that nobody gets an answer to what somebody else has asked.
    /// </summary>
    public static Action<Action> PostToThisRun()
    {
        var own = run;
        return action =>
        {
            lock (Gate)
                if (run == own) queue.Add(action);
        };
    }

    /// <summary>Makes the calling thread the main one.</summary>
    public static void Claim() => thread = Thread.CurrentThread;

    internal static void RunPosted()
    {
        lock (Gate) (queue, batch) = (batch, queue);
        foreach (var action in batch) Guard.Run(action);
        batch.Clear();
    }

    internal static void Forget()
    {
        lock (Gate)
        {
            queue.Clear();
            run++;
        }
        thread = null;
    }
}
