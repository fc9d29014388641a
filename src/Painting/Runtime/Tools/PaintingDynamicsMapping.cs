namespace Vuro.ToolKit.Painting;

/// <summary>Lets one measure of a stroke change one property of its splats.</summary>
public sealed class PaintingDynamicsMapping
{
    public PaintingDynamicsSources Source;
    public PaintingDynamicsTargets Target;

    /// <summary>The curve's value is added to the property; else the property is multiplied by it.</summary>
    public bool Additive;

    /// <summary>From the measure to the value; without one nothing happens.</summary>
    public Curve? Curve;

    internal bool IsForSplats =>
        Curve != null && Target is not (PaintingDynamicsTargets.SoundVolume or PaintingDynamicsTargets.SoundPitch);

    internal bool IsForSounds =>
        Curve != null && Target is (PaintingDynamicsTargets.SoundVolume or PaintingDynamicsTargets.SoundPitch);

    internal float Apply(float target, float value) => Additive ? target + value : target * value;
}

/// <summary>What can change the splats along a stroke.</summary>
public enum PaintingDynamicsSources
{
    TouchRadius = 0,
    TouchRadiusVariance = 1,
    TouchPressure = 2,

    /// <summary>1 for a pen that stands upright, 0 for one that lies flat.</summary>
    TouchAltitude = 3,

    /// <summary>Where a pen leans to, in half turns.</summary>
    TouchAzimuth = 4,

    /// <summary>Time since the stroke began, in the style's unit.</summary>
    Time = 5,

    /// <summary>Painted length, in the style's unit.</summary>
    Length = 6,

    /// <summary>Speed, in the style's unit.</summary>
    Velocity = 7,

    /// <summary>Where the stroke goes at this splat, in half turns.</summary>
    Direction = 8,

    /// <summary>How far outside of the paintable zone the splat lies, in its own sizes.</summary>
    Distance = 9,

    /// <summary>0 to 1, another for each splat.</summary>
    Random = 10,
}

/// <summary>What of a splat (or of the stroke's sound) can be changed.</summary>
public enum PaintingDynamicsTargets
{
    Size = 0,

    /// <summary>0 is as wide as high; above, the splat gets flatter, below, narrower.</summary>
    Aspect = 1,

    /// <summary>An added 1 is half a turn.</summary>
    Angle = 2,

    /// <summary>Which of the brush's pictures, 0 to 1.</summary>
    Frame = 3,

    /// <summary>Which of the tool's colours, 0 to 1.</summary>
    Gradient = 4,

    /// <summary>How opaque.</summary>
    Intensity = 5,

    Spacing = 6,
    Rate = 7,
    Jitter = 8,
    SoundVolume = 9,
    SoundPitch = 10,
    ScaleX = 11,
    ScaleY = 12,
}
