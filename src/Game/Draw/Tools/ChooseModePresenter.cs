using Vuro.ToolKit.Core.Engine.Threading.Routines;

namespace Game;

/// <summary>The column of tools.</summary>
public sealed partial class ChooseModePresenter : Behaviour
{
    /// <summary>Seconds in which the arrow slides or fades, and after which the tool lights up.</summary>
    public float TimeForMoveArrow = 0.3f;

    /// <summary>The arrow's height above the tool.</summary>
    public float ArrowOffset = -9;

    public HighlightArrowController arrowController = null!;
    public ChooseModeButton[] buttons = [];
    public UIContainer buttonsContainer = null!;

    private ChooseModeButton? previousSelectedButton;
    private Routine? buttonHighlightRoutine;

    public event EventHandler<OnModeChangedEventArgs>? OnModeChanged;

    /// <summary>Leaves only these tools and chooses the pencil, which must be among them.</summary>
    public void Init(Mode supportedModes)
    {
        foreach (var button in buttons)
            if ((supportedModes & button.Mode) != 0) button.OnClick.Add(() => ButtonPressed(button));
            else EngineObject.Destroy(button.Object);
        // The others are gone from the next frame on.
        StartRoutine(RoutineHelper.WaitThenCallback(1, () =>
        {
            buttonsContainer.Refresh();
            ButtonPressed(buttons.First(b => b.IsAlive && b.Mode == Mode.Pencil));
        }));
    }

    public void ButtonPressed(ChooseModeButton button)
    {
        if (buttonHighlightRoutine != null) StopRoutine(buttonHighlightRoutine);
        else previousSelectedButton?.DeHighlightButton();
        buttonHighlightRoutine = null;

        if (!button.hasPalette)
        {
            arrowController.Disappear(TimeForMoveArrow);
            button.HighlightButton();
        }
        else
        {
            var slides = previousSelectedButton is { hasPalette: true };
            arrowController.Appear(TimeForMoveArrow);
            arrowController.MoveTo(button, ArrowOffset, slides ? TimeForMoveArrow : 0);
            buttonHighlightRoutine = StartRoutine(RoutineHelper.WaitThenCallback(TimeForMoveArrow, () =>
            {
                buttonHighlightRoutine = null;
                button.HighlightButton();
            }));
        }
        previousSelectedButton = button;
        OnModeChanged.Raise(this, new OnModeChangedEventArgs(button.Mode));
    }
}

public sealed class OnModeChangedEventArgs(ChooseModePresenter.Mode mode) : EventArgs
{
    public ChooseModePresenter.Mode Mode { get; } = mode;
}
