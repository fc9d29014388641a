using Vuro.ToolKit.Core.Engine.Threading.Routines;
using Vuro.ToolKit.StandardMenus;

namespace Game;

/// <summary>Asks once more before all paintings go. The way to lose them sleeps at first, so that no double tap finds it.</summary>
public sealed class DeletingQuestion : Behaviour
{
    private const float Patience = 1.5f, SleepingAlpha = 0.35f;

    public ButtonWidget row = null!;

    /// <summary>Each of them keeps the paintings.</summary>
    public ArrowsButtonBehaviour[] keeping = [];

    public ClearDrawing delete = null!;

    /// <summary>The page that the question replaces, and the question.</summary>
    public SceneObject page = null!, question = null!;

    private Routine? waking;

    protected override void Wake()
    {
        row.Touched += _ => Ask(true);
        foreach (var button in keeping) button.Click += (_, _) => Ask(false);
    }

    private void Ask(bool isAsking)
    {
        page.SetActive(!isAsking);
        question.SetActive(isAsking);
        if (!isAsking)
        {
            GetComponent<KeyboardSelection>()!.Select(row.Object);
            return;
        }
        TouchBarrier.HoldOff(question.Transform, 0.4f);
        Wake(false);
        waking?.Stop();
        waking = StartRoutine(RoutineHelper.WaitThenCallback(Patience, () => Wake(true)));
    }

    private void Wake(bool isAwake)
    {
        delete.widgetSettings.canExecute = isAwake;
        var label = delete.Object.GetComponentInChildren<Label>()!;
        label.Color = label.Color.WithAlpha(isAwake ? 1 : SleepingAlpha);
    }
}
