namespace Vuro.ToolKit.Painting;

/// <summary>
/// The files of all paintings. What a child paints goes to the temporary folder first, beside the running game. When the lesson
/// ends, however that happens, it takes the place of the older paintings. What cannot be written waits in memory and is tried
/// again.
/// </summary>
public sealed class PaintingStore
{
    public const string Extension = ".painting";

    /// <summary>Links are not followed: they may lead out of the folder, or round in it.</summary>
    private static readonly EnumerationOptions OwnFiles = new() { RecurseSubdirectories = true, IgnoreInaccessible = true, AttributesToSkip = FileAttributes.ReparsePoint };

    private readonly Dictionary<string, PaintingWrite> waiting = [];
    private Task worker = Task.CompletedTask;

    /// <summary>Whether a child has ever finished a painting here.</summary>
    public bool HasPaintings => Directory.Exists(Folder(UserSketch.SavePathFinal));

    /// <summary>Something is being written.</summary>
    public bool IsBusy => !worker.IsCompleted;

    private static string Folder(string name) => Path.Combine(DataFolder.Path, name);

    /// <summary>Every file in the temporary folder.</summary>
    public string[] TemporaryFiles()
    {
        Finish();
        return ListTemporaryFiles();
    }

    /// <summary>
    /// The lesson has ended: each part that got paint in it becomes the saved one, all others keep what they had. Also once at
    /// the start of the program, for a run that was cut off in the middle of a lesson, or of this. The game goes on meanwhile.
    /// </summary>
    public void KeepLesson()
    {
        var failed = waiting.ToList();
        foreach (var (_, write) in failed) write.IsKept = true;
        Enqueue(() =>
        {
            // One file that cannot be moved must not stop the others.
            foreach (var file in ListTemporaryFiles()) Guard.Run(file, Keep);
            foreach (var (path, write) in failed) write.TryWrite(Target(path, write));
            MainThread.Post(ForgetWritten);
        });
    }

    /// <summary>Forgets what was painted since the last lesson ended.</summary>
    public void Discard()
    {
        foreach (var (path, write) in waiting.ToList())
            if (!write.IsKept) waiting.Remove(path);
        foreach (var file in TemporaryFiles()) Guard.Run(file, File.Delete);
    }

    /// <summary>Deletes all paintings, also those that only wait in memory.</summary>
    /// <returns>Whether there were any.</returns>
    public bool DeleteAll()
    {
        waiting.Clear();
        Discard();
        // Paintings of the first versions would come back in place of the newer ones.
        var folders = new[] { UserSketch.SavePathFinal, UserSketch.SavePathOld }.Select(Folder).Where(Directory.Exists).ToList();
        foreach (var folder in folders) Directory.Delete(folder, recursive: true);
        return folders.Count > 0;
    }

    /// <summary>Tries again to write what could not be written; whatever still cannot goes on waiting.</summary>
    public void WriteWaiting()
    {
        Finish();
        foreach (var (path, write) in waiting) write.TryWrite(Target(path, write));
        ForgetWritten();
    }

    /// <summary>Waits for what is being written and moved.</summary>
    public void Finish() => worker.Wait();

    /// <summary>Writes a painting beside the running game, and once more what could not be written before.</summary>
    /// <param name="written">Comes in a later frame, when it is on the disk.</param>
    internal PaintingWrite Write(string path, Lazy<byte[]> file, Action? written = null)
    {
        var write = waiting[path] = new PaintingWrite(file);
        var all = waiting.Select(w => (Write: w.Value, Target: Target(w.Key, w.Value))).ToList();
        Enqueue(() =>
        {
            foreach (var (one, target) in all) one.TryWrite(target);
            MainThread.Post(() =>
            {
                ForgetWritten();
                if (write.IsDone) written?.Invoke();
            });
        });
        return write;
    }

    /// <summary>Writes a copy of what is still being painted beside the running game.</summary>
    internal void WriteCopy(string path, Action<Stream> write, Action done) => Enqueue(() =>
    {
        try
        {
            SafeFile.Write(FullPath(UserSketch.SavePathTemporary, path), write);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The painting is still there; should its end not be saved either, that is told.
        }
        finally
        {
            done();
        }
    });

    /// <summary>Does other work on paintings beside the running game, after all that was asked for before.</summary>
    internal void Later(Action job) => Enqueue(job);

    /// <summary>A kept painting that is not on the disk yet.</summary>
    internal byte[]? FindWaiting(string path) => waiting.TryGetValue(path, out var write) && write.IsKept ? write.File : null;

    internal static string FullPath(string folder, string path) => $"{DataFolder.Path}/{folder}/{path}{Extension}";

    private void ForgetWritten()
    {
        foreach (var (path, write) in waiting.ToList())
            if (write.IsDone) waiting.Remove(path);
    }

    private static string[] ListTemporaryFiles()
    {
        var folder = Folder(UserSketch.SavePathTemporary);
        return Directory.Exists(folder) ? Directory.GetFiles(folder, "*", OwnFiles) : [];
    }

    private static string Target(string path, PaintingWrite write) => FullPath(write.IsKept ? UserSketch.SavePathFinal : UserSketch.SavePathTemporary, path);

    /// <summary>Jobs follow one another, so that the latest painting of a part is the one that stays.</summary>
    private void Enqueue(Action job) => worker = worker.ContinueWith(_ => Guard.Run(job), TaskScheduler.Default);

    /// <summary>Lets a temporary file take the place of the saved one; a damaged one goes.</summary>
    private static void Keep(string file)
    {
        var path = Path.GetRelativePath(Folder(UserSketch.SavePathTemporary), file);
        if (!path.EndsWith(Extension, StringComparison.Ordinal) || !IsReadable(file))
        {
            File.Delete(file);
            return;
        }
        var target = Path.Combine(Folder(UserSketch.SavePathFinal), path);
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        File.Move(file, target, overwrite: true);
        var old = Path.Combine(Folder(UserSketch.SavePathOld), path);
        if (File.Exists(old)) File.Delete(old);
    }

    private static bool IsReadable(string file)
    {
        try
        {
            PaintingFile.Read(File.ReadAllBytes(file));
            return true;
        }
        catch (FormatException)
        {
            return false;
        }
    }
}
