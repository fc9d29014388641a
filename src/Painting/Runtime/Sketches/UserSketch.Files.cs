namespace Vuro.ToolKit.Painting;

// How a sketch comes from its file and gets there.
public sealed partial class UserSketch
{
    /// <summary>Paintings that could not be written, and whether they count as saved. They are tried again with every other one, and at the end.</summary>
    private static readonly Dictionary<string, (byte[] File, bool IsPromoted)> Unwritten = [];

    /// <summary>The file that holds this painting as it is now.</summary>
    private FileStamp? stamp;

    /// <summary>Reads the saved painting; without one the sketch is empty.</summary>
    public void Load()
    {
        if (string.IsNullOrEmpty(Path)) return;
        try
        {
            var file = FullPath(SavePathFinal, Path);
            var isWaiting = Unwritten.TryGetValue(Path, out var waiting) && waiting.IsPromoted;
            stamp = isWaiting ? null : FileStamp.Of(file);
            var kept = SketchCache.Take(Path, stamp);
            if (isWaiting) Take(PaintingFile.Read(waiting.File));
            else if (kept != null)
            {
                Take(kept.File);
                flattened.Texture = kept.Flattened;
            }
            else if (ReadFile(file) is { Flattened: not null } read) Take(read);
            else Clear(destroyTextures: true);
            ApplyMemoryPolicies();
        }
        catch (Exception e)
        {
            EngineLog.Error($"The painting '{Path}' cannot be read: {(e is FormatException ? "its file is damaged." : e.Message)}");
            Clear(destroyTextures: true);
        }
    }

    /// <summary>Reads the saved painting again and shows it on all objects.</summary>
    public bool Reload()
    {
        Clear(destroyTextures: false);
        Load();
        OnTextureReassignment();
        return true;
    }

    /// <summary>Gets back what was let go to save memory, as far as a file holds it.</summary>
    private void ReadAgain()
    {
        foreach (var folder in new[] { SavePathFinal, SavePathTemporary })
            if (stamp != null && FullPath(folder, Path!) is var file && FileStamp.Of(file) == stamp)
            {
                Take(PaintingFile.Read(File.ReadAllBytes(file)));
                ApplyMemoryPolicies();
                return;
            }
    }

    private static byte[] Pack(PaintableCanvas canvas, PaintableTemplate template)
    {
        ReadWhatIsMissing(canvas);
        var analyzer = canvas.Analyzer;
        return PaintingFile.Write(analyzer.BytesPerPixel, canvas.Width, canvas.Height, template.FinalRect,
            analyzer.AverageColor(false), analyzer.PaintingBytes, analyzer.FlattenedBytes, CopyFillings(canvas));
    }

    private void Save(byte[] file)
    {
        stamp = Write(Path!, file);
        if (stamp != null) PaintingSaved?.Invoke(this);
    }

    /// <summary>None when the file could not be written; it then waits in memory.</summary>
    private static FileStamp? Write(string path, byte[] file)
    {
        try
        {
            copying.Wait();
            WriteWaiting();
            var target = FullPath(SavePathTemporary, path);
            SafeFile.Write(target, file);
            Unwritten.Remove(path);
            return FileStamp.Of(target);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            EngineLog.Error($"A painting cannot be saved yet: {e.Message}");
            Unwritten[path] = (file, false);
            return null;
        }
    }

    /// <summary>Tries again to write what could not be written; whatever still cannot goes on waiting.</summary>
    public static void WriteWaiting()
    {
        foreach (var (path, (file, isPromoted)) in Unwritten.ToList())
            try
            {
                SafeFile.Write(FullPath(isPromoted ? SavePathFinal : SavePathTemporary, path), file);
                Unwritten.Remove(path);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // This was told when it began to wait.
            }
    }

    private PaintingFile? ReadFile(string file)
    {
        if (stamp != null) return PaintingFile.Read(File.ReadAllBytes(file));
        var old = FullPath(SavePathOld, Path!);
        return File.Exists(old) ? PaintingFile.ReadOldFormat(File.ReadAllBytes(old), oldBounds) : null;
    }

    /// <summary>Leaves the painting for the next scene, if nothing of it is missing.</summary>
    private void Keep()
    {
        if (stamp is not { } file || FillingInfos == null || painting.Packed == null || flattened.Texture == null) return;
        SketchCache.Keep(Path!, new SketchCache.Entry(file, new PaintingFile
        {
            BytesPerPixel = BytesPerPixel,
            Width = Width,
            Height = Height,
            Bounds = Bounds,
            AverageColor = AverageColor,
            Painting = painting.Packed,
            Fillings = FillingInfos,
        }, flattened.Release()!));
    }
}
