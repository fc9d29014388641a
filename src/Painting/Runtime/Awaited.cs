/*
 * Gives the canvas code its recorder, filling, analysis, sketch and auto-painting types, whose
 * methods do no work and return fixed answers. State lives only in the settable properties, which
 * PaintableCanvas writes and reads back around its own drawing. CS0067 and CS9113 are off because
 * Finished is never raised and several constructor parameters are never read.
 */
#pragma warning disable CS0067, CS9113
using System.Numerics;
using Vuro.Engine;
using Vuro.ToolKit.Painting.Recording;

namespace Vuro.ToolKit.Painting.Recording
{
    public sealed class PaintingHistoryRecorder
    {
        public PaintingSoundRecorder SoundRecorder { get; } = new();
        /// <summary>
        /// Null even when create is true, so callers must test the result.
        /// </summary>
        public PaintableCanvasRecorder? GetCanvasRecorder(PaintableObject paintable, bool create) => null;
    }

    public sealed class PaintingSoundRecorder
    {
        public void Add(AudioClip? clip, float waitTime, float decay, float inertia, float volume, float pitch) { }
    }

    public sealed class PaintableCanvasRecorder
    {
        public int RenderQueue { get; set; }
        public void Restart(PaintableCanvas canvas, int width, int height, int bytesPerPixel, Color fillingColor, bool useFillTemplate, int fillingOrder) { }
        public void Resume(PaintableCanvas canvas, int width, int height, Texture? painting, CanvasFillingInfo[] fillingInfos, Vector4 textureTransform, bool useFillTemplate, int fillingOrder) { }
        public void Stop(PaintableCanvas canvas) { }
    }
}

namespace Vuro.ToolKit.Painting
{
    public struct CanvasFillingInfo;

    public sealed class CanvasFillings(PaintableCanvas canvas)
    {
        public Color DefaultColor { get; set; }
        public bool UseTemplateShape { get; set; }
        /// <summary>
        /// FlattenLayers turns this off around Update and then puts the old value back, so the
        /// setter must keep exactly what it is given.
        /// </summary>
        public bool DisplayTemplateShape { get; set; }
        public bool UpdateRequired { get; set; }
        public void Initialize(CanvasFillingInfo[] fillingInfos, int sourceWidth, int sourceHeight, Vector4 textureTransform) { }
        public void Update() { }
    }

    public sealed class CanvasAnalyzer(PaintableCanvas canvas, int bytesPerPixel)
    {
        /// <summary>
        /// When true, only strokes with splats ask for a restart; when false, any trajectory that
        /// is not null does, even with 0 splats.
        /// </summary>
        public bool AutoRestartAnalysis { get; set; } = true;
        public int AnalysisRestartRequired { get; set; } = -1;
        public int PixelsPerFrame { get; set; }
        /// <summary>
        /// Below 4, FlattenLayers takes the dithered material.
        /// </summary>
        public int BytesPerPixel => bytesPerPixel;
        public bool IsAnalyzing => false;
        public bool Update() => false;
        public void CleanupWorkdata(bool all) { }
    }

    public sealed class UserSketch
    {
        /// <summary>
        /// One instance serves every paintable, so it must not hold anything that belongs to a
        /// single one.
        /// </summary>
        private static readonly UserSketch Empty = new();
        public bool IsPainted => false;
        public Texture? FlattenedTexture => null;
        public Texture? PaintingTexture => null;
        public Texture? FillingMask => null;
        public Vector4 CalculateTextureTransform() => new(1, 1, 0, 0);
        public bool Update(PaintableCanvas canvas) => false;
        /// <summary>
        /// Both references are null and the transform is all zeros, unlike the (1, 1, 0, 0) of
        /// CalculateTextureTransform.
        /// </summary>
        public (Texture? Painting, CanvasFillingInfo[]? Fillings, Vector4 TextureTransform) CanvasInitializationInfo() => default;
        public static void Unreference(PaintableObject paintable, UserSketch? sketch) { }

        public static bool UpdateReference(PaintableObject paintable, ref UserSketch? sketch, string? path, int id)
        {
            // Must be read before the assignment: a null reference gives true, and a second call
            // with the same variable gives false.
            var isNew = sketch == null;
            sketch = Empty;
            return isNew;
        }
    }

    public sealed class StrokeAutoPainter(PaintingStroke stroke, PaintableCanvas canvas, float duration)
    {
        public event Action<StrokeAutoPainter>? Finished;
        public PaintingStroke Stroke => stroke;
        /// <summary>
        /// True from construction on, so poll this instead of waiting for Finished.
        /// </summary>
        public bool IsFinished => true;
    }
}
