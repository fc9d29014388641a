namespace Vuro.Engine;

/// <summary>
/// Numbers every change of something visible. Whoever remembers the number of his last look sees by a comparison whether
/// anything changed since, and in what.
/// </summary>
internal static class Changes
{
    public static long Latest { get; private set; }

    public static long Next() => ++Latest;
}
