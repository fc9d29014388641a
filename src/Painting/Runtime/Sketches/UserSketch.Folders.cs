namespace Vuro.ToolKit.Painting;

// Where paintings lie. Whatever a child paints is written to the temporary folder first; it takes the place of the saved
// painting when the lesson is done.
public sealed partial class UserSketch
{
    public const string SavePathTemporary = "TemporaryPaintings";
    public const string SavePathFinal = "SavedPaintings";

    /// <summary>The paintings of the older drawing engine.</summary>
    public const string SavePathOld = "SavedTextures";

    public const string SavePathExtension = ".painting";

    /// <summary>How often paintings were discarded; canvases from before are not written any more.</summary>
    internal static int DiscardCount { get; private set; }

    /// <summary>Every file in the temporary folder; false without that folder.</summary>
    public static bool GetTemporarySavePaths(out string mainPath, out string[] filePaths)
    {
        copying.Wait();
        mainPath = System.IO.Path.Combine(DataFolder.Path, SavePathTemporary);
        var exists = Directory.Exists(mainPath);
        filePaths = exists ? Directory.GetFiles(mainPath, "*", SearchOption.AllDirectories) : [];
        return exists;
    }

    /// <summary>Forgets what was painted since the last promotion: the child left the lesson, or begins a new one.</summary>
    public static void DiscardTemporarySaves()
    {
        DiscardCount++;
        foreach (var path in Unwritten.Keys.ToList())
            if (!Unwritten[path].IsPromoted) Unwritten.Remove(path);
        GetTemporarySavePaths(out _, out var files);
        // One file that cannot be deleted or moved must not stop the others.
        foreach (var file in files) Guard.Run(file, File.Delete);
    }

    /// <summary>The lesson is done: what was painted takes the place of the older paintings.</summary>
    public static void PromoteTemporarySaves()
    {
        GetTemporarySavePaths(out var mainPath, out var files);
        foreach (var file in files)
            if (file.EndsWith(SavePathExtension, StringComparison.Ordinal)) Guard.Run(file, f => Promote(mainPath, f));
            else Guard.Run(file, File.Delete);
        foreach (var path in Unwritten.Keys.ToList()) Unwritten[path] = (Unwritten[path].File, true);
        WriteWaiting();
    }

    /// <summary>
    /// Once at the start of the program: what a run that ended in the middle of a lesson left behind becomes the saved painting
    /// where there is none yet, and is deleted where there is.
    /// </summary>
    public static void RecoverTemporarySaves()
    {
        GetTemporarySavePaths(out var mainPath, out var files);
        foreach (var file in files)
            Guard.Run(file, f =>
            {
                var path = System.IO.Path.GetRelativePath(mainPath, f);
                var isNew = path.EndsWith(SavePathExtension, StringComparison.Ordinal) &&
                    !File.Exists(System.IO.Path.Combine(DataFolder.Path, SavePathFinal, path)) &&
                    !File.Exists(System.IO.Path.Combine(DataFolder.Path, SavePathOld, path));
                if (isNew) Promote(mainPath, f);
                else File.Delete(f);
            });
    }

    private static void Promote(string mainPath, string file)
    {
        var path = System.IO.Path.GetRelativePath(mainPath, file);
        var target = System.IO.Path.Combine(DataFolder.Path, SavePathFinal, path);
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(target)!);
        File.Move(file, target, overwrite: true);
        var old = System.IO.Path.Combine(DataFolder.Path, SavePathOld, path);
        if (File.Exists(old)) File.Delete(old);
    }

    private static string FullPath(string folder, string path) =>
        $"{DataFolder.Path}/{folder}/{path}{SavePathExtension}";
}
