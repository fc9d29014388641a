namespace Vuro.Engine;

/// <summary>Small float rules that the whole program shares.</summary>
public static class Numbers
{
    /// <summary>The smallest positive float, used as "not zero" in tests.</summary>
    public const float Smallest = 1.401298e-45f;

    /// <summary>Clamps to 0..1; a NaN becomes 0.</summary>
    public static float Clamp01(float value) => value > 0 ? value < 1 ? value : 1 : 0;

    /// <summary>Equal within a relative millionth, with a tiny floor around zero.</summary>
    public static bool Approximately(float a, float b) =>
        MathF.Abs(b - a) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), Smallest * 8);

    public static float Lerp(float from, float to, float t) => from + (to - from) * Clamp01(t);

    public static float InverseLerp(float from, float to, float value) =>
        from == to ? 0 : Clamp01((value - from) / (to - from));
}
