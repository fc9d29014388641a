namespace Vuro.ToolKit.Painting;

// Where paintings lie.
public sealed partial class UserSketch
{
    public const string SavePathTemporary = "TemporaryPaintings";
    public const string SavePathFinal = "SavedPaintings";

    /// <summary>The paintings of the older drawing engine.</summary>
    public const string SavePathOld = "SavedTextures";

    public const string SavePathExtension = PaintingStore.Extension;

    public static PaintingStore Store { get; private set; } = new();

    /// <summary>How often paintings were discarded; canvases from before are not written any more.</summary>
    internal static int DiscardCount { get; private set; }

    /// <summary>Every file in the temporary folder; false without that folder.</summary>
    public static bool GetTemporarySavePaths(out string mainPath, out string[] filePaths)
    {
        mainPath = System.IO.Path.Combine(DataFolder.Path, SavePathTemporary);
        filePaths = Store.TemporaryFiles();
        return Directory.Exists(mainPath);
    }

    /// <inheritdoc cref="PaintingStore.Discard"/>
    public static void DiscardTemporarySaves()
    {
        DiscardCount++;
        Store.Discard();
    }

    /// <inheritdoc cref="PaintingStore.DeleteAll"/>
    public static bool DeleteAll()
    {
        DiscardCount++;
        return Store.DeleteAll();
    }

    /// <summary>As <see cref="PaintingStore.KeepLesson"/>, and waits for it.</summary>
    public static void PromoteTemporarySaves()
    {
        Store.KeepLesson();
        Store.Finish();
    }
}
