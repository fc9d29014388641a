using System.Collections;

namespace Game;

/// <summary>Lets asynchronous code wait for the game.</summary>
public static class TaskUtilities
{
    /// <summary>Is done in the first frame in which the condition no longer holds.</summary>
    public static Task WaitWhile(Func<bool> condition)
    {
        var done = new TaskCompletionSource();
        RoutineHelper.StartRoutine(Watch());
        return done.Task;

        IEnumerator Watch()
        {
            while (true)
            {
                try
                {
                    if (!condition()) break;
                }
                catch (Exception e)
                {
                    done.SetException(e);
                    yield break;
                }
                yield return null;
            }
            done.SetResult();
        }
    }
}
