using Vuro.ToolKit.Core.Engine.Utilities.Screens;

namespace Vuro.ToolKit.Painting;

// The canvas with which a painting begins.
public sealed partial class PaintInfo
{
    private const int SmallestSide = 4;

    /// <summary>A painting with more could not be read again. Its sides are rounded up.</summary>
    private const float MostPixels = PaintingFile.MostPixels * 0.99f;

    private static PaintableCanvas MakeCanvas(PaintableManager manager, PaintableObject paintable, bool clear, out bool isBlank)
    {
        var (width, height, subScale) = EstimateCanvasResolution(manager, paintable);
        var recorder = manager.Recorder?.GetCanvasRecorder(paintable, create: true);
        if (recorder != null) recorder.RenderQueue = manager.RenderQueue;
        var (painting, fillings, transform) = clear || paintable.Sketch is not { } sketch ? default : sketch.CanvasInitializationInfo();
        isBlank = !painting.IsAlive();
        PaintableCanvas canvas;
        if (painting.IsAlive())
        {
            if (paintable.ResolutionIsImmutable) width = height = -1;
            canvas = new PaintableCanvas(width, height, painting, fillings!, transform, paintable, subScale, useMainThread: false);
            recorder?.Resume(canvas, canvas.Width, canvas.Height, painting, fillings!, transform, false, manager.FillingOrder);
        }
        else
        {
            canvas = new PaintableCanvas(width, height, manager.BytesPerPixel, paintable.TemplateMaterial, paintable, subScale, useMainThread: false);
            recorder?.Restart(canvas, canvas.Width, canvas.Height, manager.BytesPerPixel, canvas.Fillings.DefaultColor, false, manager.FillingOrder);
        }
        return canvas;
    }

    /// <summary>The size of a new canvas in pixels, and that of its maps against it.</summary>
    internal static (int Width, int Height, float SubScale) EstimateCanvasResolution(PaintableManager manager, PaintableObject paintable)
    {
        var scale = manager.ResolutionScale * paintable.Resolution;
        Vector2 size;
        if (paintable.ResolutionIsRelative)
        {
            if (manager.PixelsPerCm > 0) scale *= Math.Min(manager.PixelsPerCm / PlatformUtils.PixelsPerCm, 1);
            size = paintable.ScreenSize(manager.MainCamera) * scale * (manager.MainCamera?.Magnification ?? 1);
        }
        else
        {
            var rect = paintable.Template!.FinalRect;
            size = rect.Size * (scale / Math.Max(rect.Width, rect.Height));
        }
        size = new Vector2(MathUtils.NanMax(size.X, 1), MathUtils.NanMax(size.Y, 1));
        var longer = Math.Max(size.X, size.Y);
        var room = Math.Min(Graphics.MaxTextureSize / longer, MathF.Sqrt(MostPixels / (size.X * size.Y)));
        if (room < 1) (size, longer) = (size * room, longer * room);
        return (Math.Max((int)MathF.Ceiling(size.X), SmallestSide), Math.Max((int)MathF.Ceiling(size.Y), SmallestSide),
            Math.Min(manager.SubBufferScale, manager.SubBufferMaxSize / longer));
    }
}
