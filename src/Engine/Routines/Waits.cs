namespace Vuro.Engine;

/// <summary>
/// What a routine may yield. Nothing (null) means the next frame, another <see cref="Routine"/> its end, and a
/// <see cref="WaitObject"/> the first frame in which it no longer waits.
/// </summary>
public static class Wait
{
    /// <summary>Scaled game time; never goes on in the same frame, however short.</summary>
    public static object Seconds(float seconds) => new SecondsWait(seconds, IsReal: false);

    public static object RealSeconds(float seconds) => new SecondsWait(seconds, IsReal: true);

    public static object Until(Func<bool> condition) => new ConditionWait(condition);

    /// <summary>After the cameras have drawn and before the picture is shown.</summary>
    public static readonly object EndOfFrame = new();

    /// <summary>After the next fixed step has moved the bodies.</summary>
    public static readonly object FixedStep = new();

    internal sealed record SecondsWait(float Seconds, bool IsReal);

    private sealed class ConditionWait(Func<bool> condition) : WaitObject
    {
        public override bool keepWaiting => !condition();
    }
}

/// <summary>Something a routine can wait for; read once in each frame.</summary>
public abstract class WaitObject
{
    public abstract bool keepWaiting { get; }
}
