/*
 * Sorts its two ends on creation, so 3 and 1 give [1, 3], and picks random values between them.
 */
namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>Two numbers and everything between them, in either order.</summary>
public readonly struct FloatInterval(float a, float b)
{
    public FloatInterval(float value) : this(value, value) { }

    public float min { get; } = Math.Min(a, b);
    public float max { get; } = Math.Max(a, b);

    /// <summary>
    /// With equal ends the width is 0, so the result is that value.
    /// </summary>
    public float GetRandomValue() => min + (max - min) * Host.Random.NextSingle();

    public override string ToString() => FormattableString.Invariant($"[{min}, {max}]");
}
