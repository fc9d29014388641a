using System.IO.Pipes;
using System.Runtime.Versioning;

namespace Vuro.Engine;

/// <summary>How <see cref="OnlyStart"/> answers on Windows, whose sockets leave their address behind when a program is killed.</summary>
[SupportedOSPlatform("windows")]
internal sealed class PipeDoor : IDisposable
{
    private const int AnyProgram = -1;

    private readonly NamedPipeServerStream pipe;

    private PipeDoor(NamedPipeServerStream pipe) => this.pipe = pipe;

    /// <returns>None when another program has the name.</returns>
    public static PipeDoor? TryOpen(string name, Action asked)
    {
        try
        {
            var door = new PipeDoor(new NamedPipeServerStream(name, PipeDirection.Out, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous));
            _ = door.Answer(asked);
            return door;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public static bool HasAnswered(string name, TimeSpan answerTime)
    {
        // Windows lets a program come forward only if the one that the user has just started allows it.
        AllowSetForegroundWindow(AnyProgram);
        using var patience = new CancellationTokenSource(answerTime);
        try
        {
            using var visitor = new NamedPipeClientStream(".", name, PipeDirection.In, PipeOptions.Asynchronous);
            visitor.ConnectAsync(patience.Token).GetAwaiter().GetResult();
            return visitor.ReadAsync(new byte[1], patience.Token).AsTask().GetAwaiter().GetResult() == 1;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or OperationCanceledException)
        {
            return false;
        }
    }

    public void Dispose() => pipe.Dispose();

    private async Task Answer(Action asked)
    {
        try
        {
            while (true)
            {
                await pipe.WaitForConnectionAsync();
                var isShown = new TaskCompletionSource();
                // A program that is closing runs no more frames; the visitor then waits for its end.
                MainThread.Post(() =>
                {
                    asked();
                    isShown.SetResult();
                });
                await isShown.Task;
                try
                {
                    pipe.WriteByte(1);
                    pipe.WaitForPipeDrain();
                }
                catch (IOException)
                {
                    // The visitor has lost its patience.
                }
                pipe.Disconnect();
            }
        }
        catch (Exception e) when (e is IOException or ObjectDisposedException or InvalidOperationException)
        {
            // The door is closed.
        }
    }

    [DllImport("user32")]
    private static extern bool AllowSetForegroundWindow(int process);
}
