using System.Diagnostics.CodeAnalysis;

namespace Vuro.ToolKit.Utilities.Gui.UI;

public sealed partial class RoundRect
{
    private const string OwnName = "RoundRect (Instance)";
    private const string Linear = "_GRADIENT_LINEAR", Radial = "_GRADIENT_RADIAL", Displace = "USE_DISPLACE";

    public static readonly ShaderProperty
        id_QuadXYWH = "_QuadXYWH", id_MainTex = "_MainTex",
        id_GradientRelative = "_GradientRelative", id_GradientColor0 = "_GradientColor0", id_GradientColor1 = "_GradientColor1",
        id_GradientXYWH = "_GradientXYWH", id_GradientAngle = "_GradientAngle",
        id_BorderColor = "_BorderColor", id_BorderRadius = "_BorderRadius", id_BorderSize = "_BorderSize", id_BorderBlur = "_BorderBlur",
        id_DisplaceTex = "_DisplaceTex", id_DisplaceUVCF = "_DisplaceUVCF",
        id_ShadowColor = "_ShadowColor", id_ShadowXYSB = "_ShadowXYSB";

    private static readonly ShaderProperty[] Values =
    [
        id_QuadXYWH, id_GradientRelative, id_GradientColor0, id_GradientColor1, id_GradientXYWH, id_GradientAngle, id_BorderColor,
        id_BorderRadius, id_BorderSize, id_BorderBlur, id_DisplaceUVCF, id_ShadowColor, id_ShadowXYSB,
    ];

    public static Shader? shader { get; private set; }

    /// <summary>Looks the shader up unless it is there already.</summary>
    public static void InitStaticData()
    {
        if (shader.IsNotAlive()) shader = Shader.Find("VuroUI/RoundRect");
    }

    public static void SetKeyword(Material m, string kw, bool state)
    {
        if (state) m.EnableKeyword(kw);
        else m.DisableKeyword(kw);
    }

    /// <summary>Writes the whole look into the owner's private material, which is made when missing.</summary>
    /// <param name="src">Gives what this record does not override.</param>
    /// <param name="size">The size of the shape; grows by what the displaced outline needs.</param>
    public void UpdateMaterial([NotNull] ref Material? mat, Material? src, ref Vector2 size)
    {
        Prepare(ref mat, src);
        var other = src.IsAlive() && shader.IsAlive() && src.Shader == shader ? src : null;
        var from = other ?? mat;

        mat.SetVector(id_QuadXYWH, new Vector4(0, 0, size.X, size.Y));
        var ownsTexture = Owns(Overrides.texture);
        var (position, scale) = ownsTexture ? (texturePosition, textureSize) : (from.GetTextureOffset(id_MainTex), from.GetTextureScale(id_MainTex));
        mat.SetTexture(id_MainTex, ownsTexture ? texture : from.GetTexture(id_MainTex));
        mat.SetTextureOffset(id_MainTex, position);
        mat.SetTextureScale(id_MainTex, scale);

        var color0 = Pick(Overrides.gradientColor0, gradientColor0, id_GradientColor0);
        var color1 = Pick(Overrides.gradientColor1, gradientColor1, id_GradientColor1);
        var ownsType = Owns(Overrides.gradientType);
        var isLinear = ownsType ? gradientType == GradientType.Linear : from.IsKeywordEnabled(Linear);
        var isRadial = ownsType ? gradientType == GradientType.Radial : from.IsKeywordEnabled(Radial);
        SetKeyword(mat, Linear, color0 != color1 && isLinear);
        SetKeyword(mat, Radial, color0 != color1 && isRadial && !isLinear);
        mat.SetVector(id_GradientRelative, Pick(Overrides.gradientRelative, Single(gradientRelative ? 1 : 0), id_GradientRelative));
        mat.SetVector(id_GradientColor0, color0);
        mat.SetVector(id_GradientColor1, color1);
        mat.SetVector(id_GradientXYWH, Pick(mask_GradientXYWH, Four(
            Pair(Overrides.gradientPosition, gradientPosition), Pair(Overrides.gradientSize, gradientSize, 1)), id_GradientXYWH));
        mat.SetVector(id_GradientAngle, Pick(Overrides.gradientAngle, Single(gradientAngle), id_GradientAngle));

        mat.SetVector(id_BorderColor, Pick(Overrides.borderColor, borderColor, id_BorderColor));
        mat.SetVector(id_BorderRadius, Pick(Overrides.borderRadius, Single(borderRadius), id_BorderRadius));
        mat.SetVector(id_BorderSize, Pick(Overrides.borderSize, Single(borderSize), id_BorderSize));
        mat.SetVector(id_BorderBlur, Pick(Overrides.borderBlur, Single(borderBlur), id_BorderBlur));

        var displacement = Pick(mask_DisplaceUVCF, Four(Pair(Overrides.displaceUV, displaceUV),
            new(Number(Overrides.displaceConst, displaceConst), Number(Overrides.displaceFactor, displaceFactor))), id_DisplaceUVCF);
        SetKeyword(mat, Displace, displacement.W != 0);
        mat.SetTexture(id_DisplaceTex, Owns(Overrides.displaceTexture) ? displaceTexture : from.GetTexture(id_DisplaceTex));
        mat.SetVector(id_DisplaceUVCF, displacement);

        mat.SetVector(id_ShadowColor, Pick(Overrides.shadowColor, shadowColor, id_ShadowColor));
        mat.SetVector(id_ShadowXYSB, Pick(mask_ShadowXYSB, Four(Pair(Overrides.shadowPosition, shadowPosition),
            new(Number(Overrides.shadowDeltaSize, shadowDeltaSize), Number(Overrides.shadowDeltaBlur, shadowDeltaBlur))), id_ShadowXYSB));

        size += new Vector2(2 * MathF.Max(-displacement.Z * displacement.W, (1 - displacement.Z) * displacement.W));

        bool Owns(Overrides mask) => other == null || Overridden(mask);
        Vector4 Pick(Overrides mask, Vector4 own, ShaderProperty property) => Owns(mask) ? own : from.GetVector(property);
        // Where one value holds several numbers and only some are overridden, the others do not come from the source.
        Vector2 Pair(Overrides mask, Vector2 own, float otherwise = 0) => Owns(mask) ? own : new Vector2(otherwise);
        float Number(Overrides mask, float own) => Owns(mask) ? own : 0;
    }

    /// <summary>Makes the material of a separate shadow, or of what is drawn, the same as the resolved one of its owner.</summary>
    public static void UpdateShadowMaterial([NotNull] ref Material? mat, Material src)
    {
        Prepare(ref mat, src);
        foreach (var property in Values) mat.SetVector(property, src.GetVector(property));
        foreach (var property in (ReadOnlySpan<ShaderProperty>)[id_MainTex, id_DisplaceTex]) mat.SetTexture(property, src.GetTexture(property));
        mat.SetTextureOffset(id_MainTex, src.GetTextureOffset(id_MainTex));
        mat.SetTextureScale(id_MainTex, src.GetTextureScale(id_MainTex));
        SetKeyword(mat, Linear, src.IsKeywordEnabled(Linear));
        SetKeyword(mat, Radial, src.IsKeywordEnabled(Radial));
        SetKeyword(mat, Displace, src.GetVector(id_DisplaceUVCF) is not { Z: 0, W: 0 });
    }

    private static void Prepare([NotNull] ref Material? mat, Material? src)
    {
        InitStaticData();
        if (mat.IsNotAlive()) mat = src.IsAlive() ? new Material(src) { Name = OwnName } : new Material(shader) { Name = OwnName };
        mat.HideFlags = hideFlags;
        if (shader.IsAlive()) mat.Shader = shader;
    }

    private static Vector4 Four(Vector2 first, Vector2 second) => new(first.X, first.Y, second.X, second.Y);

    private static Vector4 Single(float value) => new(value, 0, 0, 0);
}
