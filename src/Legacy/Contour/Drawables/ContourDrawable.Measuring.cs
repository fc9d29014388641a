namespace Vuro.ToolKit.LegacyDrawing;

/// <content>
/// After each stroke a job on another thread brings the canvas into the painting and measures it. It works on pixels of its
/// own, so that nobody ever waits for it; the main thread takes them over when it is done.
/// </content>
public sealed partial class ContourDrawable
{
    private ProcessingState? processingState;

    // What a finished job leaves behind serves the next.
    private Color32[]? sparePixels;

    /// <summary>A job is done, and its results wait to be taken.</summary>
    public bool ProcessingFinished => processingState is { done: true };

    /// <summary>Nothing while there is a job already, done or not, or no canvas.</summary>
    public void StartProcessingThread()
    {
        if (processingState != null || _painter == null || !HasTemplate || IsReproduced || Settings == null) return;
        processingState = MakeJob();
        ThreadPool.UnsafeQueueUserWorkItem(processingState, preferLocal: false);
    }

    /// <summary>Forgets the job. It ends soon, and its results are lost.</summary>
    public void StopProcessingThread()
    {
        if (processingState is not { } job) return;
        job.enabled = false;
        if (job.done && job.pixels != _PaintingPixmap?.Pixels) sparePixels = job.pixels;
        processingState = null;
    }

    /// <summary>Brings all that is on the canvas into the painting at once, which takes some milliseconds.</summary>
    private void MeasureNow()
    {
        StopProcessingThread();
        processingState = MakeJob();
        processingState.Execute();
        TakeResults(dropsEmptyTiles: false);
    }

    private ProcessingState MakeJob()
    {
        var painting = PaintingPixmap;
        var pixels = sparePixels?.Length == painting.Count ? sparePixels : new Color32[painting.Count];
        sparePixels = null;
        var copy = new Pixmap<Color32>(pixels, painting.Width, painting.Height);
        copy.Blit(painting, 0, 0);
        CopyTilesTo(copy);
        return new ProcessingState(copy, [.. painter!.Tiles.Keys], painter.TileSize, canvas_offset, BakedMaskPixmap, deriv_info!.Metadata?.RefMap,
            (byte)MathF.Round(Numbers.Clamp01(Settings?.CompletenessAlphaThreshold ?? 0) * 255));
    }

    private void TakeResults(bool dropsEmptyTiles)
    {
        var job = processingState!;
        var painting = PaintingPixmap;
        if (job.pixels != painting.Pixels)
        {
            sparePixels = painting.Pixels;
            painting.Initialize(job.pixels, painting.Width, painting.Height);
        }
        AssignAverageColor(job.sumRA / 255f, job.sumGA / 255f, job.sumBA / 255f, job.sumA / 255f);
        ContourWeight = ContourCount = job.ref_count;
        NonemptyTiles = job.NonemptyTiles;
        if (dropsEmptyTiles) painter!.IntersectTileSet(NonemptyTiles);
        CompletenessIsCalculated = true;
    }
}
