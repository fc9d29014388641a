namespace Vuro.Engine;

/// <summary>
/// Numbers every change of something visible. Whoever remembers the number of his last look sees by a comparison whether
/// anything changed since, and in what.
/// </summary>
internal static class Changes
{
    private static long latest;

    public static long Latest => latest;

    /// <summary>On any thread, since meshes are also made on others.</summary>
    public static long Next() => Interlocked.Increment(ref latest);
}
