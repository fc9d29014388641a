namespace Vuro.ToolKit.Utilities.ImageProcessing;

/// <summary>Sums weighted pixels more exactly than pixels themselves can hold.</summary>
public abstract class Accumulator<T>
{
    public abstract void Set(T value, float weight);

    public abstract void Add(T value, float weight);

    /// <summary>Adds the weighted sum to a pixel, rounded and kept in range.</summary>
    public abstract void AddTo(ref T value, float weight);

    /// <summary>Clamps, and moves a value so that cutting off its fraction rounds it, halves away from zero.</summary>
    protected static float PreRound(float value, float min, float max) =>
        value < min ? min : value > max ? max : value >= 0 ? value + 0.5f : value - 0.5f;
}
