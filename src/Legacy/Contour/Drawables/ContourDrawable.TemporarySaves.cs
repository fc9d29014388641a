namespace Vuro.ToolKit.LegacyDrawing;

/// <content>A lesson's paintings wait in a folder of their own until it ends well.</content>
public sealed partial class ContourDrawable
{
    public const string SavePath_Temporary = "TemporaryTextures", SavePath_Final = "SavedTextures";

    private static string TemporaryFolder => Path.Combine(DataFolder.Path, SavePath_Temporary);

    /// <summary>A lesson begins anew: what waits is not wanted.</summary>
    public static void TemporarySaves_Clear() => ForEachTemporarySave(File.Delete);

    /// <summary>Puts what waits in the place of the paintings that were kept so far.</summary>
    public static void TemporarySaves_MakeFinal() => ForEachTemporarySave(static path =>
    {
        var target = Path.Combine(DataFolder.Path, SavePath_Final, Path.GetRelativePath(TemporaryFolder, path));
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        File.Move(path, target, overwrite: true);
    });

    /// <summary>One file that resists keeps none of the others.</summary>
    private static void ForEachTemporarySave(Action<string> action)
    {
        if (!Directory.Exists(TemporaryFolder)) return;
        foreach (var path in Directory.GetFiles(TemporaryFolder, "*", SearchOption.AllDirectories)) Guard.Run(() => action(path));
    }
}
