namespace Vuro.ToolKit.Painting;

/// <summary>
/// What a child holds in its hand: a brush, a style, dynamics and colours. Whatever of these is missing is replaced by
/// something plain, so that every tool paints.
/// </summary>
public sealed class PaintingTool
{
    private static readonly GradientColorKey[] GradientColorKeys2 = new GradientColorKey[2];
    private static readonly GradientAlphaKey[] GradientAlphaKeys2 = new GradientAlphaKey[2];
    private static PaintingBrush? defaultBrush;
    private static Shader? defaultPaintShader;

    /// <summary>Comes after the material for the splats of a stroke is set up, to change more of it.</summary>
    public delegate void MaterialTweakerHandler(PaintableCanvas canvas, PaintingBrush brush, Shader? shader, Material material);

    public PaintingBrush? Brush;
    public PaintingStyle? Style;
    public PaintingDynamics? Dynamics;
    public PaintingLengthUnits SizeUnits = PaintingLengthUnits.Brush;
    public float BaseSize = 1, BaseAspect;

    /// <summary>In degrees.</summary>
    public float BaseAngle;

    public Gradient Colors = new();
    public float BaseIntensity = 1;

    /// <summary>The brush's picture and the colour to begin with, both 0 to 1.</summary>
    public float FrameOffset, GradientOffset;

    public MaterialTweakerHandler? MaterialTweaker;

    private PaintingBrush? LiveBrush => Brush.IsAlive() ? Brush : null;
    private PaintingStyle? LiveStyle => Style.IsAlive() ? Style : null;

    public float Size => BaseSize * (LiveBrush?.Scale ?? 1);
    public float Aspect => BaseAspect + (LiveBrush?.Aspect ?? 0);

    /// <summary>In degrees.</summary>
    public float Angle => BaseAngle + (LiveBrush?.Angle ?? 0);

    public float Intensity => BaseIntensity * (LiveBrush?.Intensity ?? 1);
    public bool Wrap => LiveBrush is { Wrap: true };
    public float Spacing => LiveStyle is { Spacing: >= 0 } style ? style.Spacing : Math.Max(LiveBrush?.Spacing ?? 0, 0);
    public float Rate => Math.Max(LiveStyle?.Rate ?? 0, 0);
    public PaintingLengthUnits LengthUnits => LiveStyle?.LengthUnits ?? PaintingLengthUnits.World;
    public float UnitTime => LiveStyle?.UnitTime ?? 0;
    public float UnitLength => LiveStyle?.UnitLength ?? 0;
    public float UnitVelocity => LiveStyle?.UnitVelocity ?? 0;
    public float Jitter => LiveStyle?.Jitter ?? 0;
    public bool IncrementOnEmpty => LiveStyle is { IncrementOnEmpty: true };
    public Shader? PaintShader => LiveStyle is { } style ? style.PaintShader : DefaultPaintShader;
    public Material? PaintMaterial => LiveStyle?.PaintMaterial;
    public AudioClip? SoundStart => LiveStyle?.SoundStart;
    public AudioClip? SoundActive => LiveStyle?.SoundActive;
    public AudioClip? SoundEnd => LiveStyle?.SoundEnd;
    public float SoundWaitTime => LiveStyle?.SoundWaitTime ?? PaintingStyle.UsualSoundWaitTime;
    public float SoundDecay => LiveStyle?.SoundDecay ?? PaintingStyle.UsualSoundDecay;
    public float SoundInertia => LiveStyle?.SoundInertia ?? PaintingStyle.UsualSoundInertia;

    /// <summary>A plain square.</summary>
    public static PaintingBrush DefaultBrush =>
        defaultBrush.IsAlive() ? defaultBrush : defaultBrush = PaintingBrush.Create(Texture2D.White);

    /// <summary>Puts the brush's picture down in the tool's colour.</summary>
    public static Shader? DefaultPaintShader =>
        defaultPaintShader.IsAlive() ? defaultPaintShader : defaultPaintShader = Shader.Find("Vuro.ToolKit.Painting/Brush/Paint");

    public void SetColors(Color color) => SetColors(color, color);

    /// <summary>From the first to the second colour.</summary>
    public void SetColors(Color color0, Color color1)
    {
        SetKey(GradientColorKeys2, GradientAlphaKeys2, 0, color0, 0);
        SetKey(GradientColorKeys2, GradientAlphaKeys2, 1, color1, 1);
        Colors.SetKeys(GradientColorKeys2, GradientAlphaKeys2);
    }

    /// <summary>Through all colours at equal steps.</summary>
    public void SetColors(IReadOnlyList<Color> colors)
    {
        var (colorKeys, alphaKeys) = (new GradientColorKey[colors.Count], new GradientAlphaKey[colors.Count]);
        for (var i = 0; i < colors.Count; i++) SetKey(colorKeys, alphaKeys, i, colors[i], i / Math.Max(colors.Count - 1f, 1));
        Colors.SetKeys(colorKeys, alphaKeys);
    }

    /// <summary>Half the width and height of a splat. Aspect 1 halves its height, -1 its width.</summary>
    public static (float X, float Y) AspectToAxes(float aspect, float size) =>
        (aspect >= 0 ? size : size / (1 - aspect), aspect <= 0 ? size : size / (1 + aspect));

    /// <summary>The directions of a splat's width and height, and half of each.</summary>
    /// <param name="angle">In radians, clockwise.</param>
    public static (Vector2 DirectionX, float X, Vector2 DirectionY, float Y) CalculateAxes(float size, float aspect, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        var (x, y) = AspectToAxes(aspect, size);
        return (new Vector2(cos, -sin), x, new Vector2(sin, cos), y);
    }

    private static void SetKey(GradientColorKey[] colors, GradientAlphaKey[] alphas, int index, Color color, float time) =>
        (colors[index], alphas[index]) = (new GradientColorKey(color.WithAlpha(1), time), new GradientAlphaKey(color.A, time));
}
