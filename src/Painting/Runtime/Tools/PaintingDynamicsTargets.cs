namespace Vuro.ToolKit.Painting;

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
