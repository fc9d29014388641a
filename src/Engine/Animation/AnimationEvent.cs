namespace Vuro.Engine;

/// <summary>
/// A call that a clip makes at its time, to every component of the animated object that has a method of that name.
/// The method takes the event itself, its text, its number, or nothing.
/// </summary>
public sealed class AnimationEvent
{
    /// <summary>Seconds from the start of the clip.</summary>
    public float Time;

    public string Function = "";
    public string Text = "";
    public float Float;
    public int Int;

    internal object? ArgumentFor(Type parameter) =>
        parameter == typeof(string) ? Text
        : parameter == typeof(float) ? Float
        : parameter == typeof(int) ? Int
        : parameter.IsInstanceOfType(this) ? this : null;
}
