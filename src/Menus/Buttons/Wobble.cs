namespace Vuro.ToolKit.StandardMenus;

/// <summary>How touched things swing: wider and flatter, then taller, and so on until they rest.</summary>
public static class Wobble
{
    /// <param name="scale">The scale at rest.</param>
    /// <param name="t">0 at the start, 1 at the end.</param>
    /// <param name="cycles">Half-waves beyond the first.</param>
    /// <param name="decay">Above 1 the swing stays strong for longer.</param>
    public static Vector3 Stretch(Vector3 scale, float t, float amplitude, int cycles, float decay)
    {
        var swing = amplitude * (1 - MathF.Pow(t, decay)) * MathF.Sin(((cycles + 0.5f) * t + 0.5f) * MathF.PI);
        return scale * new Vector3(1 + swing, 1 - swing, 1);
    }
}
