using Vuro.ToolKit.StandardMenus.ParentalGate.Extensions;

namespace Vuro.ToolKit.StandardMenus.ParentalGate.UIView;

/// <summary>Ten keys with digits, and one that takes the last digit back.</summary>
public sealed class ParentalGateNumberPad : Behaviour
{
    /// <summary>From 0 to 9.</summary>
    public ParentalGateNumberPadButton[] numericButtons = [];

    public ButtonWidget backspaceButton = null!;

    /// <summary>Of a digit while its key is held.</summary>
    public Color highlightedNumberColor = Color.White;

    public event Action<int>? NumberTouched;
    public event Action? BackspaceTouched;

    protected override void Wake()
    {
        for (var i = 0; i < numericButtons.Length; i++)
        {
            var (number, button) = (i, numericButtons[i]);
            var idleColor = button.text.Color;
            button.button.GotFocus += _ => button.text.Color = highlightedNumberColor;
            button.button.LostFocus += _ => button.text.Color = idleColor;
            button.button.Touched += _ =>
            {
                button.text.Color = idleColor;
                NumberTouched.Raise(number);
            };
        }
        backspaceButton.Touched += _ => BackspaceTouched.Raise();
    }

    public void Enable(bool value)
    {
        foreach (var key in numericButtons) key.button.EnableTouch(value);
        backspaceButton.EnableTouch(value);
    }
}

public sealed class ParentalGateNumberPadButton
{
    public ButtonWidget button = null!;
    public Label text = null!;
}
