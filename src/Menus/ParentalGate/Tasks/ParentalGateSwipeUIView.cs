namespace Vuro.ToolKit.StandardMenus.ParentalGate.UIView;

/// <summary>Asks to lead a knob along a line without letting go.</summary>
public sealed class ParentalGateSwipeUIView : ParentalGateUIView
{
    /// <summary>Who only touched the knob has not tried yet.</summary>
    private const float LeastProgress = 0.1f;

    public SwipeControl SwipeController = null!;

    private float registeredProgress;

    public override void Initialize(ParentalGateConfig config)
    {
        base.Initialize(config);
        SwipeController.SwipeFinished += progress =>
        {
            if (progress < LeastProgress) return;
            registeredProgress = progress;
            StartRoutine(ProcessAnswer());
        };
    }

    protected override void ValidateAnswer(out bool answerIsCorrect, out object? answer) => (answerIsCorrect, answer) = (registeredProgress >= 1, null);

    protected override void EnableCustomButtons(bool value) => SwipeController.Enable(value);
}

/// <summary>A way that a finger has to go from its start to its end.</summary>
public abstract class SwipeControl : Behaviour
{
    /// <summary>Raised with the share of the way when the finger lets go, or has arrived.</summary>
    public event Action<float>? SwipeFinished;

    public abstract void Enable(bool value);

    protected void Finish(float progress) => SwipeFinished.Raise(progress);
}
