using Vuro.ToolKit.StorageServices.Data;

namespace Vuro.ToolKit.Legacy.Shell;

/// <summary>Fetches every bundle as soon as the list is there, and again with each new list.</summary>
public sealed class Tester : Behaviour
{
    private const int Attempts = 3;

    /// <summary>How each download ended.</summary>
    public event Action<DownloadingProgress>? Completed;

    protected override void Start()
    {
        // A list from the last run may soon be replaced.
        ShellManager.OnUpdated += Download;
        Download();
    }

    protected override void OnDestroy() => ShellManager.OnUpdated -= Download;

    private void Download()
    {
        foreach (var bundle in ShellManager.All.ToArray())
            if (ShellManager.DownloadBundle(bundle, Attempts) is { } progress)
                progress.OnComplited += done => Completed.Raise(done);
    }
}
