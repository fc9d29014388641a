using System.Collections;

namespace Vuro.ToolKit.Painting;

/// <summary>
/// Measures all the time while a child paints how much of the template's lines is covered. A measurement takes several frames
/// and begins anew when the painting has changed.
/// </summary>
public sealed partial class CanvasAnalyzer(PaintableCanvas canvas, int bytesPerPixel)
{
    private static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(2);

    private readonly ContourProcessor contourProcessor = new();
    private readonly FillingsProcessor fillingsProcessor = new();
    private readonly CanvasReadbuffer readbuffer = new(canvas, bytesPerPixel);
    private IEnumerator? analyzer;
    private bool postAnalyzis;

    /// <summary>A change lets the running measurement end first; else each change ends it, and the next waits until the child rests.</summary>
    public bool AutoRestartAnalysis { get; set; } = true;

    /// <summary>Whether the filling areas follow what was painted over their edges.</summary>
    public bool CanProcessFillings { get; set; } = true;

    /// <summary>1 when the painting has changed since the measurement began, 0 when a new one begins with the next step, else -1.</summary>
    public int AnalysisRestartRequired { get; set; } = -1;

    /// <summary>The last measurement failed: how much is painted is not known.</summary>
    public bool HasFailed { get; private set; }

    /// <summary>The results are not yet those of the painting as it is now.</summary>
    public bool IsAnalyzing => analyzer != null || AnalysisRestartRequired >= 0;

    public float AccuracyDistanceScale { get => contourProcessor.AccuracyDistanceScale; set => contourProcessor.AccuracyDistanceScale = value; }

    /// <summary>How much of the lines is covered, from 0 to 1.</summary>
    public float AverageCompleteness => contourProcessor.AverageCompleteness;

    public float AverageAccuracy => contourProcessor.AverageAccuracy;
    public float AverageScore => contourProcessor.AverageScore;

    /// <summary>Canvas pixels that are read in a frame.</summary>
    public int PixelsPerFrame { get => readbuffer.PixelsPerFrame; set => readbuffer.PixelsPerFrame = value; }

    public byte ColorThreshold { get => readbuffer.ColorThreshold; set => readbuffer.ColorThreshold = value; }
    public byte AlphaThreshold { get => readbuffer.AlphaThreshold; set => readbuffer.AlphaThreshold = value; }
    public int BytesPerPixel => readbuffer.BytesPerPixel;
    public ReadOnlySpan<byte> PaintingBytes => readbuffer.PaintingBytes;
    public ReadOnlySpan<byte> FlattenedBytes => readbuffer.FlattenedBytes;
    public bool IsPaintingValid => readbuffer.IsPaintingValid;
    public bool IsFlattenedValid => readbuffer.IsFlattenedValid;

    public Color AverageColor(bool unpremultiply) => readbuffer.AverageColor(unpremultiply);

    /// <summary>One step; once a frame.</summary>
    /// <returns>Whether a measurement has ended or the filled areas were drawn again.</returns>
    public bool Update()
    {
        if (AutoRestartAnalysis)
        {
            if (AnalysisRestartRequired >= 0) RestartAnalysis(false);
        }
        else if (AnalysisRestartRequired > 0)
        {
            Drop();
            AnalysisRestartRequired = 0;
        }
        else if (AnalysisRestartRequired == 0) RestartAnalysis(true);

        var hasEnded = analyzer is { } pass && !Advance(pass);
        if (hasEnded) Drop();
        if (!canvas.Fillings.UpdateRequired) return hasEnded;
        canvas.Fillings.Initialize(true);
        canvas.Fillings.Update();
        return true;
    }

    /// <param name="force">Also when a measurement is running that may go on.</param>
    public void RestartAnalysis(bool force)
    {
        if (analyzer != null && !force && !postAnalyzis) return;
        Drop();
        analyzer = PaintingAnalyzer();
        AnalysisRestartRequired = -1;
    }

    /// <param name="all">Also frees the textures that reading needs: the canvas is no longer used.</param>
    public void CleanupWorkdata(bool all)
    {
        Drop();
        if (!all) return;
        AnalysisRestartRequired = -1;
        readbuffer.Cleanup();
    }

    /// <summary>Brings <see cref="PaintingBytes"/> and <see cref="FlattenedBytes"/> up to the painting as it is now, at once.</summary>
    /// <param name="painting">Else only the picture with the filled areas.</param>
    public void ReadNow(bool painting)
    {
        Drop();
        // A part's areas belong to its picture; they are known a moment after its canvas was made.
        SpinWait.SpinUntil(() => canvas.Maps is null or { Fillings: not null } or { HasFailed: true }, LongestWait);
        if (painting) readbuffer.ReadNow(postAnalyzis: false);
        if (canvas.Fillings.Count > 0) readbuffer.ReadNow(postAnalyzis: true);
        if (painting) AnalysisRestartRequired = 1;
    }

    /// <summary>As <see cref="ReadNow"/>, where a measurement that was broken off has left something out.</summary>
    public void ReadWhatIsMissing()
    {
        if (!IsPaintingValid) ReadNow(painting: true);
        else if (!IsFlattenedValid && canvas.Fillings.Count > 0) ReadNow(painting: false);
    }

    private void Drop()
    {
        analyzer = null;
        postAnalyzis = false;
    }

    /// <summary>A measurement that fails must neither fail again in every frame nor say anything about the painting.</summary>
    private bool Advance(IEnumerator pass)
    {
        try
        {
            if (pass.MoveNext()) return true;
            HasFailed = canvas.Maps is { HasFailed: true };
        }
        catch (Exception e)
        {
            EngineLog.Exception(e);
            HasFailed = true;
        }
        return false;
    }
}
