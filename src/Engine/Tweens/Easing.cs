namespace Vuro.Engine;

/// <summary>Computes the eases: 0 to 1 in, 0 to 1 out, with detours.</summary>
public static class Easing
{
    private const int FamilySize = 3;

    /// <param name="curve">For <see cref="Ease.Custom"/>; none is a straight line.</param>
    public static float Evaluate(Ease ease, float t, Curve? curve = null)
    {
        t = Numbers.Clamp01(t);
        switch (ease)
        {
            case Ease.Linear: return t;
            case Ease.Unset: return Evaluate(Ease.OutQuad, t);
            case Ease.Flash: return Flash(t);
            case Ease.InFlash: return Flash(t * t);
            case Ease.OutFlash: return Flash(1 - (1 - t) * (1 - t));
            case Ease.InOutFlash: return Flash(Evaluate(Ease.InOutQuad, t));
            case Ease.Zero: return 1;
            case Ease.Custom: return curve is { Keys.Length: > 0 } ? curve.Evaluate(t) : t;
        }
        // In, out and in-out of each family are one shape, turned round and halved.
        var (family, form) = Math.DivRem(ease - Ease.InSine, FamilySize);
        return form switch
        {
            0 => In(family, t, false),
            1 => 1 - In(family, 1 - t, false),
            _ => t < 0.5f ? In(family, t * 2, true) / 2 : 1 - In(family, 2 - t * 2, true) / 2,
        };
    }

    private static float In(int family, float t, bool isHalf) => family switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => t * t * t * t,
        4 => t * t * t * t * t,
        5 => t == 0 ? 0 : MathF.Pow(2, 10 * (t - 1)),
        6 => 1 - MathF.Sqrt(1 - t * t),
        7 => Elastic(t, isHalf ? 0.45f : 0.3f),
        8 => Back(t, isHalf ? 2.5949095f : 1.70158f),
        _ => 1 - Bounce(1 - t),
    };

    private static float Elastic(float t, float period) =>
        t is 0 or 1 ? t : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1 - period / 4) * 2 * MathF.PI / period);

    private static float Back(float t, float overshoot) => t * t * ((overshoot + 1) * t - overshoot);

    /// <summary>A ball that falls to 1 and springs up three times.</summary>
    private static float Bounce(float t) => t switch
    {
        < 1 / 2.75f => 7.5625f * t * t,
        < 2 / 2.75f => 7.5625f * (t - 1.5f / 2.75f) * (t - 1.5f / 2.75f) + 0.75f,
        < 2.5f / 2.75f => 7.5625f * (t - 2.25f / 2.75f) * (t - 2.25f / 2.75f) + 0.9375f,
        _ => 7.5625f * (t - 2.625f / 2.75f) * (t - 2.625f / 2.75f) + 0.984375f,
    };

    private static float Flash(float t) => 1 - MathF.Abs(1 - t * 3 % 2);
}
