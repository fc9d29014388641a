namespace Vuro.ToolKit.Utilities.Gui.UI;

/// <summary>
/// How a rounded rectangle looks: its filling, border and shadow. What is not marked in <see cref="overrides"/> comes from the
/// material that its owner was given, if that is one for rounded rectangles.
/// </summary>
public sealed partial class RoundRect
{
    public enum GradientType { None, Linear, Radial }

    [Flags]
    public enum Overrides
    {
        all = -1,
        none = 0,
        texture = 1 << 0,
        texturePosition = 1 << 1,
        textureSize = 1 << 2,
        gradientType = 1 << 3,
        gradientRelative = 1 << 4,
        gradientColor0 = 1 << 5,
        gradientColor1 = 1 << 6,
        gradientPosition = 1 << 7,
        gradientSize = 1 << 8,
        gradientAngle = 1 << 9,
        borderColor = 1 << 10,
        borderRadius = 1 << 11,
        borderSize = 1 << 12,
        borderBlur = 1 << 13,
        displaceTexture = 1 << 14,
        displaceUV = 1 << 15,
        displaceConst = 1 << 16,
        displaceFactor = 1 << 17,
        shadowColor = 1 << 18,
        shadowPosition = 1 << 19,
        shadowDeltaSize = 1 << 20,
        shadowDeltaBlur = 1 << 21,
    }

    public const Overrides mask_GradientXYWH = Overrides.gradientPosition | Overrides.gradientSize;
    public const Overrides mask_DisplaceUVCF = Overrides.displaceUV | Overrides.displaceConst | Overrides.displaceFactor;
    public const Overrides mask_ShadowXYSB = Overrides.shadowPosition | Overrides.shadowDeltaSize | Overrides.shadowDeltaBlur;

    /// <summary>Marks the materials and meshes that rounded rectangles make for themselves.</summary>
    public const int hideFlags = 62;

    /// <summary>The owner takes the size of what lies below it, and <see cref="fitMargin"/> on each side.</summary>
    public bool fitToChildren;
    public Vector2 fitMargin;
    public Overrides overrides;

    public Texture? texture;
    public Vector2 texturePosition, textureSize = Vector2.One;

    public GradientType gradientType;

    /// <summary>On, place and size of the gradient are shares of the shape; off, they are units from its middle.</summary>
    public bool gradientRelative;
    public Color gradientColor0 = Color.White, gradientColor1 = Color.White;
    public Vector2 gradientPosition, gradientSize = Vector2.One;

    /// <summary>In degrees.</summary>
    public float gradientAngle;

    public Color borderColor = Color.Black;
    public float borderRadius, borderSize, borderBlur;

    public Texture? displaceTexture;
    public Vector2 displaceUV;

    /// <summary>The value of the texture that leaves the outline where it is, and how far the outline moves for 1 more.</summary>
    public float displaceConst, displaceFactor;

    public Color shadowColor = Color.Black;
    public Vector2 shadowPosition;

    /// <summary>How much larger than the shape the shadow is (0.1 = a tenth), and how much softer.</summary>
    public float shadowDeltaSize, shadowDeltaBlur;

    public bool Overridden(Overrides mask) => (mask & overrides) != 0;

    /// <summary>Whether a rounded rectangle made this for itself. Whoever was given such a material is the shadow of its maker.</summary>
    public static bool Dependent(EngineObject? obj) => obj.IsAlive() && obj.HideFlags == hideFlags;
}
