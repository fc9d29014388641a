namespace Vuro.ToolKit.StandardMenus;

/// <summary>How a button answers to a touch.</summary>
public sealed class TouchEffectParameters
{
    /// <summary>Seconds.</summary>
    public float duration = 0.3f;

    public int cycles = 1;
    public float powerDecay = 1;
    public float amplitude = 0.05f;

    /// <summary>Multiplies the scale during the reaction.</summary>
    public Vector3 extraScale = Vector3.One;

    /// <summary>Of the turning reaction.</summary>
    public float speed = 1;

    /// <summary>Multiplies the scale while the button is held.</summary>
    public Vector3 selectedScale = new(1.01f, 1.01f, 1);

    /// <summary>The scale at rest; zero takes the widget's own.</summary>
    public Vector3 initialScale;

    /// <summary>Changes the scale as it is at <paramref name="t"/>; false, without a change, from 1 on.</summary>
    public bool WobbleReaction(float t, ref Vector3 scale)
    {
        if (!(t < 1)) return false;
        scale = Wobble.Stretch(scale, t, amplitude, cycles, powerDecay);
        return true;
    }

    /// <summary>Turns on about z; false, without a change, from 1 on.</summary>
    public bool SwirlReaction(float t, ref Vector3 eulerAngles)
    {
        if (!(t < 1)) return false;
        eulerAngles.Z += speed * (1 - MathF.Pow(t, powerDecay)) * Time.SmoothDelta;
        return true;
    }
}
