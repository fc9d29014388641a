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
