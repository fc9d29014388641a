using System.IO.Hashing;
using System.Text;

namespace Vuro.Engine;

/// <summary>
/// Two programs at one data folder would mix up their saves. The first one answers at an address that belongs to the folder,
/// and that the system takes back however the program ends; a later one asks it to show itself, and leaves.
/// </summary>
public sealed class OnlyStart : IDisposable
{
    private static readonly TimeSpan AnswerTime = TimeSpan.FromSeconds(1);

    private readonly IDisposable? door;

    private OnlyStart(IDisposable? door) => this.door = door;

    /// <summary>Waits while a program that is closing still saves.</summary>
    /// <param name="patience">For one that neither answers nor ends.</param>
    /// <param name="asked">Runs in a frame whenever the program is started once more, and shows it.</param>
    /// <returns>What keeps the folder until it is disposed; none when another program has it and has shown itself.</returns>
    /// <exception cref="StartFailure">Another program has the folder, and hangs.</exception>
    public static OnlyStart? Claim(string folder, TimeSpan patience, Action asked)
    {
        // Only these two systems have addresses that go with the program.
        if (!OperatingSystem.IsLinux() && !OperatingSystem.IsWindows()) return new OnlyStart(null);
        var place = WithoutLinks(folder);
        // There, capitals make no other folder.
        if (OperatingSystem.IsWindows()) place = place.ToUpperInvariant();
        var name = $"{nameof(OnlyStart)}-{Convert.ToHexString(XxHash128.Hash(Encoding.UTF8.GetBytes(place)))}";
        for (var end = Environment.TickCount64 + patience.TotalMilliseconds; Environment.TickCount64 < end; Thread.Sleep(50))
        {
            if (TryOpenDoor(name, asked) is { } door) return new OnlyStart(door);
            if (HasAnswered(name)) return null;
        }
        throw new StartFailure("The game is open already, but does not answer. Please close it, then start again.");
    }

    /// <summary>Lets the next program have the folder; the end of the process does the same.</summary>
    public void Dispose() => door?.Dispose();

    private static IDisposable? TryOpenDoor(string name, Action asked) =>
        OperatingSystem.IsWindows() ? PipeDoor.TryOpen(name, asked) : SocketDoor.TryOpen(name, asked);

    private static bool HasAnswered(string name) =>
        OperatingSystem.IsWindows() ? PipeDoor.HasAnswered(name, AnswerTime) : SocketDoor.HasAnswered(name, AnswerTime);

    /// <summary>The one path of a folder that can be reached in several ways.</summary>
    private static string WithoutLinks(string path)
    {
        if (Path.GetDirectoryName(path) is not { } parent) return path;
        var folder = new DirectoryInfo(Path.Combine(WithoutLinks(parent), Path.GetFileName(path)));
        return folder.ResolveLinkTarget(returnFinalTarget: true) is { } target ? WithoutLinks(target.FullName) : folder.FullName;
    }
}
