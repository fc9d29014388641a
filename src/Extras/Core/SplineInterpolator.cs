namespace Vuro.ToolKit.Core.Engine.Utilities.Spline;

/// <summary>The weights by which four points in a row blend into the stretch between the second and the third.</summary>
public sealed class SplineInterpolator(SplineType splineType)
{
    public SplineType SplineType = splineType;
    private float tension, bias, positiveWeight = 0.5f, negativeWeight = 0.5f;

    /// <summary>1 makes a Hermite curve stop at each point, 0 lets it swing through.</summary>
    public float Tension
    {
        get => tension;
        set
        {
            tension = value;
            Weigh();
        }
    }

    /// <summary>Above 0 a Hermite curve leans towards the stretch before, below 0 towards the one after.</summary>
    public float Bias
    {
        get => bias;
        set
        {
            bias = value;
            Weigh();
        }
    }

    /// <summary>The four weights at t, which runs from 0 at the second point to 1 at the third.</summary>
    public Vector4 this[float t]
    {
        get
        {
            var t2 = t * t;
            var t3 = t2 * t;
            switch (SplineType)
            {
                case SplineType.Cubic:
                    return new(-t3 + 2 * t2 - t, t3 - 2 * t2 + 1, -t3 + t2 + t, t3 - t2);
                case SplineType.Catmull:
                    return new Vector4(-t3 + 2 * t2 - t, 3 * t3 - 5 * t2 + 2, -3 * t3 + 4 * t2 + t, t3 - t2) * 0.5f;
                case SplineType.Hermite:
                    var (p, n) = (positiveWeight, negativeWeight);
                    var (start, startTangent) = (2 * t3 - 3 * t2 + 1, t3 - 2 * t2 + t);
                    var (end, endTangent) = (-2 * t3 + 3 * t2, t3 - t2);
                    return new(-startTangent * p, start + startTangent * (p - n) - endTangent * p,
                        end + startTangent * n + endTangent * (p - n), endTangent * n);
                default:
                    return new(0, 1 - t, t, 0);
            }
        }
    }

    private void Weigh()
    {
        positiveWeight = (1 + bias) * (1 - tension) / 2;
        negativeWeight = (1 - bias) * (1 - tension) / 2;
    }
}

public enum SplineType { Linear = 0, Cubic = 1, Catmull = 2, Hermite = 3 }
