using Vuro.ToolKit.StandardMenus;
using Vuro.ToolKit.StandardMenus.ParentalGate.UIView;

namespace Game;

/// <summary>Lets the digits of the keyboard press those of a number pad.</summary>
public sealed class DigitKeys : Behaviour
{
    public ParentalGateNumberPad pad = null!;

    protected override void Update()
    {
        for (var i = 0; i < pad.numericButtons.Length; i++)
        {
            // 0 comes after 9.
            var place = (i + 9) % 10;
            Press(pad.numericButtons[i].button, Key.Digit1 + place);
            Press(pad.numericButtons[i].button, Key.Keypad1 + place);
        }
        Press(pad.backspaceButton, Key.Backspace);
    }

    private static void Press(ButtonWidget button, Key key)
    {
        if (Input.WentDown(key)) button.OnMouseDownMT();
        if (Input.WentUp(key)) button.OnMouseUpAsButtonMT();
    }
}
