namespace Vuro.ToolKit.Core.Engine.Utilities.Rendering;

/// <summary>Draws single rectangles into the active target.</summary>
public static class GLHelper
{
    private static readonly VertexBatch Quad = new();

    /// <summary>As the next one, in white.</summary>
    public static void DrawQuad(Rect rect, Texture? texture, Material? material, int pass = -1, Rect? view = null) =>
        DrawQuad(rect, Color.White, texture, material, pass, view);

    /// <summary>One rectangle with the whole texture on it.</summary>
    /// <param name="texture">Stands in for the material's main texture; none is plain white.</param>
    /// <param name="pass">-1 draws it with every pass of the material.</param>
    /// <param name="view">The rectangle of the caller's units that covers the whole target; its pixels unless given.</param>
    public static void DrawQuad(Rect rect, Color color, Texture? texture, Material? material, int pass = -1, Rect? view = null)
    {
        Quad.Clear();
        Quad.AddQuad(rect, Rect.Unit, color);
        Graphics.Draw(new DrawCall { Vertices = Quad, Material = material, MainTexture = texture ?? Texture2D.White, Pass = pass, View = view });
    }
}
