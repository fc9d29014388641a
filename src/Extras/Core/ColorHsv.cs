namespace Vuro.ToolKit.Core.Engine.Utilities.Colors;

/// <summary>A colour by hue (a share of the colour circle: red 0, green 1/3, blue 2/3), saturation and value.</summary>
public struct ColorHsv(float hue, float saturation, float value, float alpha)
{
    public float Hue = hue, Saturation = saturation, Value = value, Alpha = alpha;

    /// <summary>Wraps the hue and clamps the rest to 0..1.</summary>
    public void Sanitize()
    {
        Hue = Wrap(Hue);
        Saturation = Numbers.Clamp01(Saturation);
        Value = Numbers.Clamp01(Value);
        Alpha = Numbers.Clamp01(Alpha);
    }

    public static implicit operator ColorHsv(Color c)
    {
        var max = Math.Max(c.R, Math.Max(c.G, c.B));
        var delta = max - Math.Min(c.R, Math.Min(c.G, c.B));
        if (delta == 0) return new ColorHsv(0, 0, max, c.A);
        var hue = c.R == max ? (c.G - c.B) / (6 * delta)
            : c.G == max ? (c.B - c.R) / (6 * delta) + 1 / 3f
            : (c.R - c.G) / (6 * delta) + 2 / 3f;
        return new ColorHsv(Wrap(hue), delta / max, max, c.A);
    }

    public static implicit operator Color(ColorHsv c)
    {
        var s = Numbers.Clamp01(c.Saturation);
        var v = Numbers.Clamp01(c.Value);
        var sixths = Wrap(c.Hue) * 6;
        var sector = (int)sixths;
        var f = sixths - sector;
        var (p, q, t) = (v * (1 - s), v * (1 - s * f), v * (1 - s * (1 - f)));
        return sector switch
        {
            0 => new Color(v, t, p, c.Alpha),
            1 => new Color(q, v, p, c.Alpha),
            2 => new Color(p, v, t, c.Alpha),
            3 => new Color(p, q, v, c.Alpha),
            4 => new Color(t, p, v, c.Alpha),
            _ => new Color(v, p, q, c.Alpha),
        };
    }

    public static implicit operator Color32(ColorHsv c) => (Color)c;

    private static float Wrap(float hue)
    {
        hue %= 1;
        return hue < 0 ? (hue + 1) % 1 : hue;
    }
}
