namespace Vuro.Engine;

/// <summary>Small float rules that the whole program shares.</summary>
public static class Numbers
{
    /// <summary>The smallest positive float, used as "not zero" in tests.</summary>
    public const float Smallest = 1.401298e-45f;

    /// <summary>Clamps to 0..1; a NaN becomes 0.</summary>
    public static float Clamp01(float value) => value > 0 ? value < 1 ? value : 1 : 0;

    /// <summary>For limits that somebody sets: where they cross each other, the least counts.</summary>
    public static float Clamp(float value, float least, float most) => MathF.Max(MathF.Min(value, most), least);

    /// <summary>Equal within a relative millionth, with a tiny floor around zero.</summary>
    public static bool Approximately(float a, float b) =>
        MathF.Abs(b - a) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), Smallest * 8);

    public static float Lerp(float from, float to, float t) => from + (to - from) * Clamp01(t);

    public static float InverseLerp(float from, float to, float value) =>
        from == to ? 0 : Clamp01((value - from) / (to - from));

    /// <summary>Goes towards a target like something on a spring that never swings past it.</summary>
    /// <param name="velocity">Kept by the caller from step to step.</param>
    /// <param name="smoothTime">Roughly the seconds until it is there.</param>
    public static Vector3 SmoothDamp(Vector3 current, Vector3 target, ref Vector3 velocity, float smoothTime, float seconds)
    {
        var omega = 2 / MathF.Max(smoothTime, 0.0001f);
        var x = omega * seconds;
        var decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        var away = current - target;
        var step = (velocity + omega * away) * seconds;
        velocity = (velocity - omega * step) * decay;
        var result = target + (away + step) * decay;
        if (Vector3.Dot(target - current, result - target) <= 0) return result;
        velocity = Vector3.Zero;
        return target;
    }
}
