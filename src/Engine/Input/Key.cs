namespace Vuro.Engine;

/// <summary>Keys by their place on the keyboard, numbered as in the USB tables; others than the named ones are casts of their number.</summary>
public enum Key
{
    None = 0,
    Return = 40,
    Escape = 41,
    Space = 44,
    Right = 79,
    Left = 80,
    Down = 81,
    Up = 82,
}
