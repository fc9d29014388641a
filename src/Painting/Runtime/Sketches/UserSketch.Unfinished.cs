namespace Vuro.ToolKit.Painting;

// What is still being painted, written to the temporary folder for the case that the program never comes back.
public sealed partial class UserSketch
{
    /// <summary>
    /// Writes a painting as it is now. The sketch and the canvas stay as they are. For moments after which the program may
    /// not go on.
    /// </summary>
    public static void SaveUnfinished(PaintableCanvas canvas)
    {
        if (!CanSave(canvas, out var path)) return;
        canvas.Analyzer.ReadNow(painting: true);
        if (HasNewPaint(canvas)) Store.Write(path, AboveOlder(canvas.Older, new Lazy<byte[]>(Copy(canvas, CopyFillings(canvas)).Pack)));
    }

    /// <summary>As <see cref="SaveUnfinished"/>, but the child does not have to wait for the disk. One copy at a time.</summary>
    /// <param name="failed">Comes in a later frame, when there is no copy.</param>
    internal static void CopyUnfinished(PaintableCanvas canvas, Action failed)
    {
        if (!CanSave(canvas, out var path)) return;
        ReadWhatIsMissing(canvas);
        if (!HasNewPaint(canvas)) return;
        var copy = Copy(canvas, CopyFillings(canvas));
        var older = canvas.Older;
        Store.WriteCopy(path, older == null ? copy.Write : file => file.Write(older.PutBelow(copy.Pack())), copy.Dispose, failed);
    }

    /// <summary>What goes to the disk for some new paint: until its step has ended, the older painting with it.</summary>
    private static Lazy<byte[]> AboveOlder(OlderPainting? older, Lazy<byte[]> paint) =>
        older == null ? paint : new Lazy<byte[]>(() => older.PutBelow(paint.Value));

    private static PaintingSnapshot Copy(PaintableCanvas canvas, CanvasFillingInfo[] fillings) => new(canvas, canvas.Template!.FinalRect, fillings);

    private static bool CanSave(PaintableCanvas canvas, out string path)
    {
        path = canvas.Paintable is { IsAlive: true } paintable ? paintable.SavePath : "";
        return path != "" && !canvas.IsDiscarded && canvas.MainLayer.IsAlive() && canvas.Template.IsAlive();
    }

    /// <summary>Without it a part keeps what it had. An earlier painting that was rubbed out counts; a page that stayed empty does not.</summary>
    private static bool HasNewPaint(PaintableCanvas canvas) => canvas.IsTouched && (!canvas.WasEmpty || HasPaint(canvas));

    private static bool HasPaint(PaintableCanvas canvas) =>
        canvas.Analyzer.PaintingBytes.ContainsAnyExcept((byte)0) || canvas.Fillings.Infos.Any(static f => f.Pattern.IsAlive());

    private static void ReadWhatIsMissing(PaintableCanvas canvas)
    {
        var analyzer = canvas.Analyzer;
        if (!analyzer.IsPaintingValid) analyzer.ReadNow(painting: true);
        else if (!analyzer.IsFlattenedValid && canvas.Fillings.Count > 0) analyzer.ReadNow(painting: false);
    }
}
