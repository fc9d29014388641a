using System.Collections;
using Vuro.Engine;
using Vuro.ToolKit.Core.Engine.Extensions;
using Vuro.ToolKit.Core.Engine.Utilities.Rendering;

namespace Vuro.ToolKit.Painting;

/// <summary>
/// Brings the picture on a canvas into memory, a strip in each frame: as bytes to be saved, as a mask of what is painted, and
/// as its average colour.
/// </summary>
/// <param name="bytesPerPixel">2 for four bits a channel, 4 for eight.</param>
public sealed class CanvasReadbuffer(PaintableCanvas canvas, int bytesPerPixel)
{
    private readonly PaintedPixels pixels = new();
    private RenderTexture? renderTexture;
    private Texture2D? texture2D;

    /// <summary>Most canvas pixels that are read in a frame, but at least one row.</summary>
    public int PixelsPerFrame { get; set; } = 32767;

    /// <summary>Pixels whose strongest channel lies above this count for the average colour.</summary>
    public byte ColorThreshold { get; set; } = 127;

    /// <summary>Pixels whose strongest channel lies above this count as painted.</summary>
    public byte AlphaThreshold { get; set; } = 127;

    public int BytesPerPixel { get; } = bytesPerPixel;

    /// <summary>One bit for each map pixel, set where there is paint.</summary>
    public int[] SubAlphaMask => pixels.Mask;

    /// <summary>The paint alone; each reading writes over the one before.</summary>
    public byte[]? PaintingBytes { get; private set; }

    /// <summary>The paint over the filled areas; the same array where the template has none.</summary>
    public byte[]? FlattenedBytes { get; private set; }

    /// <summary>False while <see cref="PaintingBytes"/> are being read.</summary>
    public bool IsPaintingValid { get; private set; }

    /// <summary>False from the beginning of a reading until <see cref="FlattenedBytes"/> belong to it.</summary>
    public bool IsFlattenedValid { get; private set; }

    /// <param name="unpremultiply">The plain opaque colour, else premultiplied as the picture is.</param>
    public Color AverageColor(bool unpremultiply) =>
        unpremultiply ? pixels.AverageColor.Unpremultiply().SetA(1) : pixels.AverageColor;

    /// <summary>Reads the whole picture, one step a frame.</summary>
    /// <param name="postAnalyzis">With the filled areas, into <see cref="FlattenedBytes"/>; else without them, and measures it.</param>
    public IEnumerator Read(bool postAnalyzis)
    {
        Begin(postAnalyzis);
        for (var y = 0; y < canvas.Height; y += renderTexture!.Height)
        {
            Render(Initialize(PixelsPerFrame), y, postAnalyzis);
            // What was just drawn would have to be waited for.
            for (var frame = Time.RenderedFrame; frame == Time.RenderedFrame;) yield return null;
            Process(y, postAnalyzis);
        }
        End(postAnalyzis);
    }

    /// <summary>Reads the whole picture at once, for moments after which there may be no next frame.</summary>
    public void ReadNow(bool postAnalyzis)
    {
        Begin(postAnalyzis);
        Render(Initialize(canvas.Width * canvas.Height), 0, postAnalyzis);
        Process(0, postAnalyzis);
        End(postAnalyzis);
    }

    /// <summary>Frees what is only needed while reading.</summary>
    public void Cleanup()
    {
        renderTexture = renderTexture.Dispose();
        texture2D = texture2D.Dispose();
    }

    /// <summary>The height of strips as wide as the canvas that hold about so many pixels.</summary>
    public static int TileHeight(int width, int height, int pixelsPerFrame)
    {
        if (width >= pixelsPerFrame) return 1;
        var tiles = MathF.Round(Math.Max((float)width * height / pixelsPerFrame, 1));
        return (int)MathF.Ceiling(height / tiles);
    }

    private void Begin(bool postAnalyzis)
    {
        var size = canvas.Width * canvas.Height * BytesPerPixel;
        PaintingBytes ??= new byte[size];
        FlattenedBytes ??= canvas.Fillings.Count > 0 ? new byte[size] : PaintingBytes;
        IsFlattenedValid = false;
        if (postAnalyzis) return;
        IsPaintingValid = false;
        pixels.Reset(canvas.Size, canvas.SubSize);
    }

    private RenderTexture Initialize(int pixelsPerFrame)
    {
        var (width, height) = (canvas.Width, TileHeight(canvas.Width, canvas.Height, pixelsPerFrame));
        if (renderTexture.IsAlive() && texture2D.IsAlive() && texture2D.Width == width && texture2D.Height == height) return renderTexture;
        Cleanup();
        texture2D = new Texture2D(width, height);
        return renderTexture = MakeTexture.DataBuffer.RenderTexture(width, height);
    }

    private void Render(RenderTexture tile, int y, bool postAnalyzis) =>
        canvas.FlattenLayers(tile, postAnalyzis, new Rect(0, -y / (float)tile.Height, 1, canvas.Height / (float)tile.Height));

    private void Process(int y, bool postAnalyzis)
    {
        Graphics.ReadPixels(renderTexture, new Rect(0, 0, texture2D!.Width, texture2D.Height), texture2D);
        var rows = Math.Min(texture2D.Height, canvas.Height - y);
        var rowSize = canvas.Width * BytesPerPixel;
        var source = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, Color32>(texture2D.RawData)[..(rows * canvas.Width)];
        if (!postAnalyzis) pixels.Add(source, y, ColorThreshold, AlphaThreshold);
        PaintedPixels.Store(source, (postAnalyzis ? FlattenedBytes : PaintingBytes).AsSpan(y * rowSize, rows * rowSize), BytesPerPixel);
    }

    private void End(bool postAnalyzis)
    {
        if (postAnalyzis) IsFlattenedValid = true;
        else IsPaintingValid = true;
    }
}
