using Vuro.ToolKit.Core.Engine.Utilities.Rendering;

namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>One colour over the whole picture.</summary>
internal static class Flash
{
    private const string UsualShader = "Unlit/TintedTextureShader";

    /// <summary>Draws it right away.</summary>
    /// <param name="material">Made anew when there is none any more.</param>
    public static void Draw(ref Material? material, Shader? shader, Color color, float opacity)
    {
        if (opacity <= 0) return;
        if (!material.IsAlive()) material = RuntimeAssets.MarkGC(new Material(shader ?? Shader.Find(UsualShader)));
        material.Color = color.WithAlpha(opacity * color.A);
        GLHelper.DrawQuad(Rect.Unit, null, material, view: Rect.Unit);
    }
}
