using System.Collections;
using Vuro.ToolKit.Utilities.Gui.Effects;

namespace Vuro.ToolKit.StandardMenus;

/// <summary>
/// Covers the screen while a button changes something behind the cover. The button may sleep meanwhile; one that goes takes its
/// change with it. Either way the screen is uncovered.
/// </summary>
public static class ScreenCover
{
    /// <summary>Changes something at once or, with a fade, behind the cover. The button takes no touches until the result is seen.</summary>
    public static void Change(ButtonWidget button, bool fading, float fadingOutTime, float fadingInTime, Action change)
    {
        if (!fading)
        {
            change();
            return;
        }
        button.widgetSettings.canExecute = false;
        Run(button, fadingOutTime, fadingInTime, () =>
        {
            RoutineHelper.StartRoutine(RoutineHelper.WaitThenCallback(fadingInTime, () => button.widgetSettings.canExecute = true));
            change();
        });
    }

    /// <param name="covered">Seconds between the end of the fade and the change behind it.</param>
    /// <param name="hold">Disposed of just before the change.</param>
    public static void Run(ButtonWidget button, float fadingOutTime, float fadingInTime, Action change, float covered = 0.2f, IDisposable? hold = null) =>
        RoutineHelper.StartRoutine(Cover(button, fadingOutTime, fadingInTime, change, covered, hold));

    private static IEnumerator Cover(ButtonWidget button, float fadingOutTime, float fadingInTime, Action change, float covered, IDisposable? hold)
    {
        var (scene, end) = (Scenes.Active, Time.Now + fadingOutTime + covered);
        ZvScreenFaderController.Run(QuentaAppFadingMode.OutContinued, fadingOutTime);
        using (hold)
            do yield return null; while (button.IsAlive && Time.Now < end);
        if (button.IsAlive) Guard.Run(change);
        // The next scene comes without a cover.
        if (Scenes.Active == scene) ZvScreenFaderController.Run(QuentaAppFadingMode.In, fadingInTime);
    }
}
