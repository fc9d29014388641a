namespace Vuro.ToolKit.Core.Engine.Utilities.Maths;

/// <summary>Minimum, maximum and clamp for which a NaN is a missing number.</summary>
public static class MathUtils
{
    public static float NanMin(float a, float b) => float.IsNaN(a) ? b : float.IsNaN(b) || a < b ? a : b;

    public static float NanMax(float a, float b) => float.IsNaN(a) ? b : float.IsNaN(b) || a > b ? a : b;

    /// <summary>A NaN becomes the minimum, or the maximum if that is preferred; so do all numbers between inverted bounds.</summary>
    public static float NanClamp(float value, float min, float max, bool preferMax = false)
    {
        if (preferMax) return !(value < max) ? max : !(value > min) ? min : value;
        return !(value > min) ? min : !(value < max) ? max : value;
    }
}
