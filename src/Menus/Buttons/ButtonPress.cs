using Vuro.ToolKit.Sounds;

namespace Vuro.ToolKit.StandardMenus;

/// <summary>
/// What happens to a button under a finger, the same for every kind: whether it is held, and the click and wobble by which it
/// answers. When it acts, and how far it swings, is each button's own affair.
/// </summary>
public sealed class ButtonPress
{
    private double startTime = double.NegativeInfinity;

    /// <summary>The pointer went down on the button and has not left it since.</summary>
    public bool IsHeld { get; private set; }

    public bool IsWobbling { get; private set; }

    /// <summary>Seconds since the last wobble began.</summary>
    public double Age => Time.Now - startTime;

    public void Hold() => IsHeld = true;

    /// <summary>The pointer slid off or was lifted; true if it had held the button until now.</summary>
    public bool LetGo()
    {
        var wasHeld = IsHeld;
        IsHeld = false;
        return wasHeld;
    }

    public void Answer(bool clicks, bool wobbles)
    {
        if (wobbles) Wobble();
        if (clicks) Audio.PlayClick();
    }

    public void Wobble() => (IsWobbling, startTime) = (true, Time.Now);

    public void StopWobbling() => IsWobbling = false;

    /// <summary>To be asked once a frame how far the wobble is, in 0..1. At 1 it has just ended; null while there is none.</summary>
    /// <param name="duration">Seconds.</param>
    public float? Step(float duration)
    {
        if (!IsWobbling) return null;
        var t = (float)(Age / duration);
        if (t < 1) return t;
        IsWobbling = false;
        return 1;
    }

    /// <summary>True if the button has to take its scale at rest again.</summary>
    public bool Cancel()
    {
        var wasBusy = IsHeld || IsWobbling;
        IsHeld = IsWobbling = false;
        return wasBusy;
    }
}

/// <summary>Any kind of button.</summary>
public interface IPressable
{
    ButtonPress Press { get; }
}
