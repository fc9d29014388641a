namespace Vuro.Engine;

/// <summary>Keys by their place on the keyboard, numbered as in the USB tables; others than the named ones are casts of their number.</summary>
public enum Key
{
    None = 0,

    /// <summary>The others follow it up to 9, and then 0.</summary>
    Digit1 = 30,

    Return = 40,
    Escape = 41,
    Backspace = 42,
    Tab = 43,
    Space = 44,
    Right = 79,
    Left = 80,
    Down = 81,
    Up = 82,

    /// <summary>Beside the digits of the keypad.</summary>
    Enter = 88,

    /// <summary>The others follow it up to 9, and then 0.</summary>
    Keypad1 = 89,

    LeftShift = 225,
    RightShift = 229,
}
