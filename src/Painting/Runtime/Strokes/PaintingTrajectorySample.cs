namespace Vuro.ToolKit.Painting;

/// <summary>A place on a stroke's way, about one canvas pixel after the one before, at which splats may lie.</summary>
/// <param name="Position">In canvas pixels, as the lengths.</param>
/// <param name="DeltaLength">The way from the sample before, 1 at most.</param>
/// <param name="Angle">Where the stroke goes, in half turns.</param>
/// <param name="ZoneDistance">How far outside of the paintable zone.</param>
public readonly record struct PaintingTrajectorySample(Vector2 Position, float DeltaLength, float Angle, float ZoneDistance);
