namespace Vuro.Engine;

/// <summary>Where the program's words go, if anywhere.</summary>
public static class Terminal
{
    private const int StandardError = -12, Pipe = 3;

    /// <summary>
    /// The user sees what the program writes, or whatever has started it takes its words through a pipe, as tests do. Nobody reads
    /// them when an icon has started it.
    /// </summary>
    public static bool IsRead => !Console.IsErrorRedirected || IsPipe;

    private static bool IsPipe => OperatingSystem.IsWindows()
        ? GetFileType(GetStdHandle(StandardError)) == Pipe
        : File.ResolveLinkTarget("/proc/self/fd/2", returnFinalTarget: false)?.Name.StartsWith("pipe:", StringComparison.Ordinal) == true;

    [DllImport("kernel32")]
    private static extern nint GetStdHandle(int which);

    [DllImport("kernel32")]
    private static extern int GetFileType(nint handle);
}
