namespace Vuro.Engine;

// How the window comes to its end.
public sealed unsafe partial class GameWindow
{
    /// <summary>The user, or the system, wants the program to end.</summary>
    public bool IsClosing { get; private set; }

    /// <summary>Asked when the user wants the program to end; a no lets it go on.</summary>
    public Func<bool>? MayClose { private get; set; }

    /// <summary>Ends <see cref="Run"/> after this frame, as if the user had closed the window.</summary>
    public void Close() => IsClosing = true;

    private bool IsAllowedToClose()
    {
        // Whatever fails there keeps nobody here.
        Guard.Run(() => IsClosing = MayClose?.Invoke() ?? true);
        return IsClosing;
    }

    private void CloseOnRequest(PosixSignalContext request)
    {
        request.Cancel = true;
        // A desktop that shuts down waits for no answer.
        MayClose = null;
        Close();
    }
}
