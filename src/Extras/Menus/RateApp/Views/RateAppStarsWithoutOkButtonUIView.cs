using System.Collections;

namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>Takes the touched star after a moment, in which the user may still change it.</summary>
public sealed class RateAppStarsWithoutOkButtonUIView : RateAppStarsUIView
{
    /// <summary>In seconds.</summary>
    public float delay = 0.5f;

    private Routine? waiting;

    protected override void Select(int star)
    {
        base.Select(star);
        waiting?.Stop();
        waiting = StartRoutine(AcceptSoon());
    }

    private IEnumerator AcceptSoon()
    {
        yield return Wait.RealSeconds(delay);
        Accept();
    }
}
