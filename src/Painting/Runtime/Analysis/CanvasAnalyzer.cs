using System.Collections;
using Vuro.Engine;
using Vuro.ToolKit.Core.Engine.Utilities.Maths;
using Vuro.ToolKit.Utilities.ImageProcessing;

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
    private volatile bool alphaDistanceMapIsReady = true;

    /// <summary>A change lets the running measurement end first; else each change ends it, and the next waits until the child rests.</summary>
    public bool AutoRestartAnalysis { get; set; } = true;

    /// <summary>Whether the filling areas follow what was painted over their edges.</summary>
    public bool CanProcessFillings { get; set; } = true;

    /// <summary>The way from each map pixel to the nearest painted one. Lock it while reading: a worker writes it.</summary>
    public Pixmap<Short2D>? AlphaDistanceMap { get; private set; }

    /// <summary>1 when the painting has changed since the measurement began, 0 when a new one begins with the next step, else -1.</summary>
    public int AnalysisRestartRequired { get; set; } = -1;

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

    private void Drop()
    {
        analyzer = null;
        postAnalyzis = false;
    }

    /// <summary>A measurement that fails must not fail again in every frame.</summary>
    private bool Advance(IEnumerator pass)
    {
        try
        {
            return pass.MoveNext();
        }
        catch (Exception e)
        {
            EngineLog.Exception(e);
            return false;
        }
    }

    private IEnumerator PaintingAnalyzer()
    {
        if (canvas.Template is not { IsAlive: true }) yield break;
        while (canvas.Maps is { HasFailed: false } && !(canvas.Fillings.IsReady && canvas.Contours.IsReady)) yield return null;

        for (var reading = readbuffer.Read(postAnalyzis: false); reading.MoveNext();) yield return null;
        if (!canvas.Fillings.IsReady || !canvas.Contours.IsReady)
        {
            // There is nothing to compare with, and the child must get on.
            contourProcessor.SetComplete();
            yield break;
        }

        while (!alphaDistanceMapIsReady) yield return null;
        StartAlphaDistanceMap();
        for (var scan = AnalyzeSubBuffer(); scan.MoveNext();) yield return null;
        // Areas that change are drawn again as a whole, which a moving finger would feel: they follow when it rests.
        var processFillings = CanProcessFillings && canvas.Fillings.Count > 0 && AnalysisRestartRequired < 0;
        if (processFillings) fillingsProcessor.Process(canvas);
        while (!alphaDistanceMapIsReady) yield return null;
        contourProcessor.Process(canvas);
        if (!processFillings) yield break;

        postAnalyzis = true;
        yield return null;
        for (var reading = readbuffer.Read(postAnalyzis: true); reading.MoveNext();) yield return null;
    }

    private void StartAlphaDistanceMap()
    {
        var map = AlphaDistanceMap ??= new Pixmap<Short2D>(canvas.SubSize);
        lock (map)
        {
            var (far, mask, pixels) = (PixmapDistanceFields.FarOffset(map.Width, map.Height), readbuffer.SubAlphaMask, map.Pixels);
            for (var i = 0; i < pixels.Length; i++) pixels[i] = (mask[i >> 5] >> i & 1) != 0 ? default : far;
        }
        alphaDistanceMapIsReady = false;
        ThreadPool.QueueUserWorkItem(_ => CalculateAlphaDistanceMap(map));
    }

    private void CalculateAlphaDistanceMap(Pixmap<Short2D> map)
    {
        try
        {
            lock (map) map.DistanceTransform();
        }
        catch (Exception e)
        {
            EngineLog.Exception(e);
        }
        finally
        {
            alphaDistanceMapIsReady = true;
        }
    }

    /// <summary>
    /// Gives every painted map pixel to the nearest point of a line, and to the nearest point on the edge of a filling area.
    /// A line's point keeps the nearest paint; an area's point the paint farthest outside, or else the nearest inside.
    /// </summary>
    private IEnumerator AnalyzeSubBuffer()
    {
        var (contourPoints, fillingPoints) = (canvas.Contours.Points, canvas.Fillings.Points);
        foreach (ref var point in contourPoints.AsSpan()) point.Distance = ContourProcessor.NoPaint;
        foreach (ref var point in fillingPoints.AsSpan()) point.Distance = FillingsProcessor.NoPaint;
        var (scanned, budget) = (0, PixelsPerFrame);
        for (var y = 0; y < canvas.SubHeight; y++)
        {
            AnalyzeRow(y, contourPoints, fillingPoints);
            scanned += canvas.SubWidth;
            if (scanned < budget) continue;
            yield return null;
            (scanned, budget) = (0, PixelsPerFrame);
        }
    }

    private void AnalyzeRow(int y, CanvasRefPoint[] contourPoints, CanvasRefPoint[] fillingPoints)
    {
        var (mask, width) = (readbuffer.SubAlphaMask, canvas.SubWidth);
        var contourIndices = canvas.Contours.Indices!.Pixels.AsSpan(y * width, width);
        var fillingIndices = canvas.Fillings.Indices!.Pixels.AsSpan(y * width, width);
        for (var x = 0; x < width; x++)
        {
            var bit = y * width + x;
            if ((mask[bit >> 5] >> bit & 1) == 0) continue;
            var pixel = new Short2D(x, y);
            if (contourIndices[x] != 0)
            {
                ref var point = ref contourPoints[contourIndices[x] - 1];
                var distance = SquaredDistance(point.Origin, pixel);
                if (distance < point.Distance) (point.Distance, point.Target) = (distance, pixel);
            }
            if (fillingIndices[x] != 0 && fillingPoints.Length > 0)
            {
                ref var point = ref fillingPoints[fillingIndices[x] >> 1];
                var distance = SquaredDistance(point.Origin, pixel);
                if ((fillingIndices[x] & 1) != 0) distance = -distance;
                if (distance > point.Distance) (point.Distance, point.Target) = (distance, pixel);
            }
        }
    }
}
