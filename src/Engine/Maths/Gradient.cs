namespace Vuro.Engine;

public struct GradientColorKey(Color color, float time)
{
    public Color Color = color;
    public float Time = time;
}

public struct GradientAlphaKey(float alpha, float time)
{
    public float Alpha = alpha, Time = time;
}

/// <summary>Colours over 0..1, with keys for colour and alpha apart; linear between keys, constant outside them.</summary>
public sealed class Gradient
{
    [Stored] private GradientColorKey[] colorKeys = [new(Color.White, 0), new(Color.White, 1)];
    [Stored] private GradientAlphaKey[] alphaKeys = [new(1, 0), new(1, 1)];

    /// <summary>Setting copies the array, so callers may reuse theirs.</summary>
    public GradientColorKey[] ColorKeys { get => colorKeys; set => colorKeys = [.. value]; }

    /// <summary>Setting copies the array, so callers may reuse theirs.</summary>
    public GradientAlphaKey[] AlphaKeys { get => alphaKeys; set => alphaKeys = [.. value]; }

    public void SetKeys(GradientColorKey[] colors, GradientAlphaKey[] alphas)
    {
        ColorKeys = colors;
        AlphaKeys = alphas;
    }

    public Color Evaluate(float time)
    {
        var color = Color.White;
        for (var i = 0; i < colorKeys.Length; i++)
        {
            if (time > colorKeys[i].Time && i < colorKeys.Length - 1) continue;
            color = i == 0 ? colorKeys[0].Color
                : Color.Lerp(colorKeys[i - 1].Color, colorKeys[i].Color, Share(colorKeys[i - 1].Time, colorKeys[i].Time, time));
            break;
        }
        for (var i = 0; i < alphaKeys.Length; i++)
        {
            if (time > alphaKeys[i].Time && i < alphaKeys.Length - 1) continue;
            return color.WithAlpha(i == 0 ? alphaKeys[0].Alpha
                : Numbers.Lerp(alphaKeys[i - 1].Alpha, alphaKeys[i].Alpha, Share(alphaKeys[i - 1].Time, alphaKeys[i].Time, time)));
        }
        return color.WithAlpha(1);
    }

    private static float Share(float from, float to, float time) => Numbers.InverseLerp(from, to, time);
}
