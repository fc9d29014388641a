namespace Vuro.ToolKit.Analytics.SelfHosted.Service.Pool;

/// <summary>Waiting times that grow: 1, 2, 4, 7, 11 and so on, and 2, 4, 7 after a reset.</summary>
public sealed class FibonacciMeasure
{
    private int counter;

    public int Value { get; private set; } = 1;

    /// <summary>Times stay below this. Without it they begin anew when no number is large enough any more.</summary>
    public int Max { get; init; } = int.MaxValue;

    public int Increment()
    {
        var next = Value + (long)counter;
        if (next > int.MaxValue)
        {
            Reset();
            return Value;
        }
        if (next >= Max) return Value;
        counter++;
        return Value = (int)next;
    }

    public void Reset() => Value = counter = 1;
}
