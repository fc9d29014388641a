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
        if (ShellManager.All.Count > 0) Download();
        else ShellManager.OnUpdated += Download;
    }

    protected override void OnDestroy() => ShellManager.OnUpdated -= Download;

    private void Download()
    {
        foreach (var bundle in ShellManager.All.ToArray())
            if (ShellManager.DownloadBundle(bundle, Attempts) is { } progress)
                progress.OnComplited += done => Completed?.Invoke(done);
    }
}
