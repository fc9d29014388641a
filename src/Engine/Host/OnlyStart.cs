using System.IO.Hashing;
using System.Net.Sockets;
using System.Text;

namespace Vuro.Engine;

/// <summary>
/// Two programs at one data folder would mix up their saves. The first one answers at an address that belongs to the folder,
/// and that the system takes back however the program ends; a later one asks it to show itself, and leaves.
/// </summary>
public sealed class OnlyStart : IDisposable
{
    private static readonly TimeSpan AnswerTime = TimeSpan.FromSeconds(1);

    private readonly Socket? door;

    private OnlyStart(Socket? door) => this.door = door;

    /// <summary>Waits while a program that is closing still saves.</summary>
    /// <param name="patience">For one that neither answers nor ends.</param>
    /// <param name="asked">Runs in a frame whenever the program is started once more, and shows it.</param>
    /// <returns>What keeps the folder until it is disposed; none when another program has it and has shown itself.</returns>
    /// <exception cref="StartFailure">Another program has the folder, and hangs.</exception>
    public static OnlyStart? Claim(string folder, TimeSpan patience, Action asked)
    {
        // Only Linux has such addresses.
        if (!OperatingSystem.IsLinux()) return new OnlyStart(null);
        var name = Convert.ToHexString(XxHash128.Hash(Encoding.UTF8.GetBytes(WithoutLinks(folder))));
        var address = new UnixDomainSocketEndPoint($"\0{nameof(OnlyStart)}-{name}");
        for (var end = Environment.TickCount64 + patience.TotalMilliseconds; Environment.TickCount64 < end; Thread.Sleep(50))
        {
            if (TryOpenDoor(address, asked) is { } first) return first;
            if (HasAnswered(address)) return null;
        }
        throw new StartFailure("The game is open already, but does not answer. Please close it, then start again.");
    }

    /// <summary>Lets the next program have the folder; the end of the process does the same.</summary>
    public void Dispose() => door?.Dispose();

    /// <returns>None when another program is at the address.</returns>
    private static OnlyStart? TryOpenDoor(UnixDomainSocketEndPoint address, Action asked)
    {
        var socket = NewSocket();
        try
        {
            socket.Bind(address);
            socket.Listen();
        }
        catch (SocketException e)
        {
            socket.Dispose();
            // A system that allows no such thing must not keep the child from playing.
            return e.SocketErrorCode == SocketError.AddressAlreadyInUse ? null : new OnlyStart(null);
        }
        _ = Answer(socket, asked);
        return new OnlyStart(socket);
    }

    private static async Task Answer(Socket socket, Action asked)
    {
        try
        {
            while (true)
            {
                var visitor = await socket.AcceptAsync();
                // A program that is closing runs no more frames; the visitor then waits for its end.
                MainThread.Post(() =>
                {
                    asked();
                    // It may have lost its patience.
                    using (visitor) visitor.Send([1], SocketFlags.None, out _);
                });
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // The door is closed.
        }
    }

    private static bool HasAnswered(UnixDomainSocketEndPoint address)
    {
        using var socket = NewSocket();
        socket.ReceiveTimeout = (int)AnswerTime.TotalMilliseconds;
        try
        {
            socket.Connect(address);
            return socket.Receive(new byte[1]) == 1;
        }
        catch (SocketException)
        {
            return false;
        }
    }

    private static Socket NewSocket() => new(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);

    /// <summary>The one path of a folder that can be reached in several ways.</summary>
    private static string WithoutLinks(string path)
    {
        if (Path.GetDirectoryName(path) is not { } parent) return path;
        var folder = new DirectoryInfo(Path.Combine(WithoutLinks(parent), Path.GetFileName(path)));
        return folder.ResolveLinkTarget(returnFinalTarget: true) is { } target ? WithoutLinks(target.FullName) : folder.FullName;
    }
}
