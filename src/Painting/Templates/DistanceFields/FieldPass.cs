using Vuro.Engine;

namespace Vuro.ToolKit.Painting.Utilities;

/// <summary>One step of a calculation on the graphics: a texture through a material into another of the same size.</summary>
internal static class FieldPass
{
    private static readonly VertexBatch Whole = new();

    /// <summary>A temporary texture, to be disposed of by the caller.</summary>
    public static RenderTexture Run(Texture source, Material material, int pass = 0)
    {
        var target = RenderTexture.GetTemporary(new RenderTextureDescriptor(source.Width, source.Height));
        (target.Filter, target.Wrap) = (TextureFilter.Point, TextureWrap.Clamp);
        Run(source, material, target, pass);
        return target;
    }

    public static void Run(Texture? source, Material material, RenderTexture target, int pass = 0)
    {
        Whole.Clear();
        Whole.AddQuad(Rect.Unit, Rect.Unit, new Color32(255, 255, 255));
        Graphics.Draw(new DrawCall { Target = target, Material = material, Pass = pass, MainTexture = source, Vertices = Whole, View = Rect.Unit });
    }
}
