using System.Collections;
using Vuro.ToolKit.Utilities.ImageProcessing;

namespace Vuro.ToolKit.Painting;

// One measurement, step by step.
public sealed partial class CanvasAnalyzer
{
    private volatile bool alphaDistanceMapIsReady = true;

    /// <summary>The way from each map pixel to the nearest painted one. Lock it while reading: a worker writes it.</summary>
    public Pixmap<Short2D>? AlphaDistanceMap { get; private set; }

    private IEnumerator PaintingAnalyzer()
    {
        if (canvas.Template is not { IsAlive: true }) yield break;
        while (canvas.Maps is { HasFailed: false } && !(canvas.Fillings.IsReady && canvas.Contours.IsReady)) yield return null;

        for (var reading = readbuffer.Read(postAnalyzis: false); reading.MoveNext();) yield return null;
        if (!canvas.Fillings.IsReady || !canvas.Contours.IsReady)
        {
            // There is nothing to compare with.
            if (canvas.Maps is not { HasFailed: true }) contourProcessor.SetComplete();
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
