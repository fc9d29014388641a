namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>A lesson's paintings wait in a folder of their own until it ends well.</summary>
public static class TemporarySaves
{
    public const string SavePath_Temporary = "TemporaryTextures", SavePath_Final = "SavedTextures";

    private static string Folder => Path.Combine(DataFolder.Path, SavePath_Temporary);

    /// <summary>A lesson begins anew: what waits is not wanted.</summary>
    public static void Clear() => ForEach(File.Delete);

    /// <summary>Puts what waits in the place of the paintings that were kept so far.</summary>
    public static void MakeFinal() => ForEach(static path =>
    {
        var target = Path.Combine(DataFolder.Path, SavePath_Final, Path.GetRelativePath(Folder, path));
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        File.Move(path, target, overwrite: true);
    });

    /// <summary>One file that resists keeps none of the others.</summary>
    private static void ForEach(Action<string> action)
    {
        if (!Directory.Exists(Folder)) return;
        foreach (var path in Directory.GetFiles(Folder, "*", SearchOption.AllDirectories)) Guard.Run(() => action(path));
    }
}
