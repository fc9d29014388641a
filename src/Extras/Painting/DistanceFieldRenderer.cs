using Vuro.ToolKit.Core.Engine.Utilities.Rendering;

namespace Vuro.ToolKit.Painting.Utilities;

/// <summary>
/// Finds, on the graphics, for each pixel of a texture the nearest one that reaches an alpha level and, if given, a
/// brightness; or, inverted, the nearest one that does not.
/// </summary>
public sealed class DistanceFieldRenderer : IDisposable
{
    private const string Shaders = "Vuro.ToolKit.Painting/DistanceField/";
    private static readonly ShaderProperty _Target = "_Target", _Invert = "_Invert", _StepScale = "_StepScale",
        _PositiveTex = "_PositiveTex", _NegativeTex = "_NegativeTex", _Offset = "_Offset", _Range = "_Range";

    private readonly Material matInitMask = new(Shader.Find(Shaders + "InitMask"));
    private readonly Material matJumpFlood = new(Shader.Find(Shaders + "JumpFlood8"));
    private readonly Material matSigned = new(Shader.Find(Shaders + "Signed"));

    // Jumps in four directions reach as far as those in eight when each is made twice.
    private readonly bool doubleStep;

    public DistanceFieldRenderer()
    {
        if (matJumpFlood.Shader != null) return;
        matJumpFlood.Shader = Shader.Find(Shaders + "JumpFlood4");
        doubleStep = true;
    }

    /// <summary>A temporary texture, to be disposed of by the caller.</summary>
    public RenderTexture DistanceField(Texture texture, bool invert, float alpha) => DistanceField(texture, invert, new Vector4(alpha, 0, 1, 0));

    public RenderTexture DistanceField(Texture texture, bool invert, float alpha, float value) =>
        DistanceField(texture, invert, new Vector4(alpha, value, 1, 1));

    public RenderTexture DistanceField(Texture texture, bool invert, Vector4 target) => ProgressiveDistanceField(texture, invert, target).Last();

    /// <summary>The field as it grows. Each texture serves until the next is asked for; the last one is the caller's to dispose of.</summary>
    public IEnumerable<RenderTexture> ProgressiveDistanceField(Texture texture, bool invert, float alpha) =>
        ProgressiveDistanceField(texture, invert, new Vector4(alpha, 0, 1, 0));

    public IEnumerable<RenderTexture> ProgressiveDistanceField(Texture texture, bool invert, float alpha, float value) =>
        ProgressiveDistanceField(texture, invert, new Vector4(alpha, value, 1, 1));

    public IEnumerable<RenderTexture> ProgressiveDistanceField(Texture texture, bool invert, Vector4 target)
    {
        matInitMask.SetVector(_Target, target);
        matInitMask.SetFloat(_Invert, invert ? 1 : 0);
        var field = Step(texture, matInitMask);
        yield return field;
        var scale = 0.5f;
        for (var size = Math.Max(texture.Width, texture.Height); size > 1; size /= 2, scale /= 2)
        {
            for (var times = doubleStep ? 2 : 1; times > 0; times--)
            {
                matJumpFlood.SetFloat(_StepScale, scale);
                var next = Step(field, matJumpFlood);
                field.Dispose();
                field = next;
                yield return field;
            }
        }
        yield return field;
    }

    /// <summary>A new texture with the distance to the edge, positive inside; see the next one.</summary>
    public RenderTexture SignedDistanceField(Texture texture, bool invert, Vector4 target, float offset, float range,
        RenderTextureFormat format, MakeTexture flags)
    {
        var positive = DistanceField(texture, invert, target);
        var negative = DistanceField(texture, !invert, target);
        var sdf = flags.RenderTexture(texture.Width, texture.Height, format);
        SignedDistanceField(positive, negative, sdf, offset, range);
        positive.Dispose();
        negative.Dispose();
        return sdf;
    }

    /// <summary>Writes how deep each pixel lies inside, in units of the range and raised by the offset.</summary>
    public void SignedDistanceField(Texture positive, Texture negative, RenderTexture sdf, float offset, float range)
    {
        matSigned.SetTexture(_PositiveTex, positive);
        matSigned.SetTexture(_NegativeTex, negative);
        matSigned.SetFloat(_Offset, offset);
        matSigned.SetFloat(_Range, range);
        sdf.Blit(null, Texture2D.White, matSigned);
    }

    /// <summary>One step of a calculation: a texture through a material into another of the same size.</summary>
    internal static RenderTexture Step(Texture source, Material material, int pass = 0)
    {
        var target = MakeTexture.Temporary.RenderTexture(source.Width, source.Height);
        target.Blit(null, source, material, pass);
        return target;
    }

    public void Dispose()
    {
        matInitMask.Dispose();
        matJumpFlood.Dispose();
        matSigned.Dispose();
    }
}
