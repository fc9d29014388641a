using Vuro.ToolKit.StandardMenus.ParentalGate.Extensions;

namespace Vuro.ToolKit.StandardMenus.ParentalGate.UIView;

/// <summary>A button with one of the possible answers.</summary>
public sealed class ParentalGateAnswerButton
{
    public ButtonWidget Button = null!;
    public Label Text = null!;

    public event Action<ParentalGateAnswerButton>? Touched;

    public bool IsAnswerCorrect { get; private set; }

    public void Initialize(int answer, bool isThisAnswerCorrect)
    {
        Text.Text = answer.ToString(System.Globalization.CultureInfo.InvariantCulture);
        IsAnswerCorrect = isThisAnswerCorrect;
        Button.Touched += _ => Touched?.Invoke(this);
    }

    public void Enable(bool value) => Button.EnableTouch(value);
}
