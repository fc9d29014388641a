namespace Vuro.ToolKit.Painting;

/// <summary>How a tool puts its splats down, and how that sounds.</summary>
public sealed class PaintingStyle : SettingsAsset
{
    internal const float UsualSoundWaitTime = -1, UsualSoundDecay = 50, UsualSoundInertia = 100;

    public Shader? PaintShader;

    /// <summary>Gives the splats its properties, and its shader in place of <see cref="PaintShader"/>.</summary>
    public Material? PaintMaterial;

    public AudioClip? SoundStart, SoundActive, SoundEnd;

    /// <summary>
    /// Below 0 the active sound is a loop that all strokes share; 0 starts it anew in every frame; above 0 it is started again
    /// after so many seconds.
    /// </summary>
    public float SoundWaitTime = UsualSoundWaitTime;

    /// <summary>How often a second the loop's volume halves when nothing is painted.</summary>
    public float SoundDecay = UsualSoundDecay;

    /// <summary>How quickly the loop follows the stroke.</summary>
    public float SoundInertia = UsualSoundInertia;

    /// <summary>From splat to splat in their own diameters, at least one pixel; below 0 the brush's counts.</summary>
    public float Spacing = -1;

    /// <summary>Splats a second beside those that the way brings.</summary>
    public float Rate;

    public PaintingLengthUnits LengthUnits = PaintingLengthUnits.Brush;

    /// <summary>Seconds, length and speed that the dynamics read as 1; 0 leaves them at 0.</summary>
    public float UnitTime, UnitLength, UnitVelocity;

    /// <summary>How far a splat may lie beside the way, in its own half sizes.</summary>
    public float Jitter;

    /// <summary>The stroke goes on, in length and sound, also where nothing can be painted.</summary>
    public bool IncrementOnEmpty;

    public static PaintingStyle Create(Shader? shader) => new() { PaintShader = shader };
    public static PaintingStyle Create(Material? material) => new() { PaintMaterial = material };
}
