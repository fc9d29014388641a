namespace Vuro.Engine;

/// <summary>
/// Static classes keep what they know for the whole process, but each test starts the program anew. Such a class says once
/// how it becomes as new, in a static constructor: <c>static Localisation() => StaticState.OnReset(() => current = null);</c>
/// <see cref="GameLoop.Reset"/> then does it after the last scene object is gone; the base class of the tests calls that
/// before and after each test, and gives it a <see cref="DataFolder"/> of its own.
/// </summary>
public static class StaticState
{
    private static readonly Lock Gate = new();
    private static Action[] resets = [];

    public static void OnReset(Action reset)
    {
        lock (Gate) resets = [.. resets, reset];
    }

    internal static void Reset()
    {
        foreach (var reset in resets) Guard.Run(reset);
    }
}
