using System.Net.Sockets;

namespace Vuro.Engine;

/// <summary>How <see cref="OnlyStart"/> answers on Linux.</summary>
internal sealed class SocketDoor(Socket? socket) : IDisposable
{
    /// <returns>None when another program has the name.</returns>
    public static SocketDoor? TryOpen(string name, Action asked)
    {
        var socket = NewSocket();
        try
        {
            socket.Bind(AddressOf(name));
            socket.Listen();
        }
        catch (SocketException e)
        {
            socket.Dispose();
            // A system that allows no such thing must not keep the child from playing.
            return e.SocketErrorCode == SocketError.AddressAlreadyInUse ? null : new SocketDoor(null);
        }
        _ = Answer(socket, asked);
        return new SocketDoor(socket);
    }

    public static bool HasAnswered(string name, TimeSpan answerTime)
    {
        using var socket = NewSocket();
        socket.ReceiveTimeout = (int)answerTime.TotalMilliseconds;
        try
        {
            socket.Connect(AddressOf(name));
            return socket.Receive(new byte[1]) == 1;
        }
        catch (SocketException)
        {
            return false;
        }
    }

    public void Dispose() => socket?.Dispose();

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

    private static Socket NewSocket() => new(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);

    /// <summary>The leading zero keeps it out of the file system, so that it goes with the program.</summary>
    private static UnixDomainSocketEndPoint AddressOf(string name) => new($"\0{name}");
}
