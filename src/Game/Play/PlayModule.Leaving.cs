using System.Collections;

namespace Game;

/// <content>The way home, open at any moment.</content>
public sealed partial class PlayModule
{
    private bool isLeaving;

    /// <summary>The screen is white and the scene can be loaded anew.</summary>
    public event EventHandler? StartHome;

    private void HomePresenterOnClick(object? sender, EventArgs e)
    {
        if (isLeaving) return;
        isLeaving = true;
        handHint.EnableHint = false;
        StartRoutine(FadeOut(() => LaunchNextModule(() => StartHome.Raise(this, EventArgs.Empty))));
    }

    private IEnumerator FadeOut(Action callback)
    {
        var surround = WindowSurround.Page;
        for (var left = Fading.BeginFade(1, FadeTime); left > 0; left -= Time.Delta)
        {
            WindowSurround.Page = Color.Lerp(Color.White, surround, left / FadeTime);
            yield return null;
        }
        // A scene with an item breaks off here; what follows its end must not begin any more.
        if (playableDirector != null) playableDirector.Stopped -= OnEndTimeline;
        Object.SetActive(false);
        callback();
    }

    private void LaunchNextModule(Action callback)
    {
        advertisementHelper?.HideBanner();
        playCharacter.ReturnParent(false);
        followCamera.Enabled = false;
        moveController.Object.SetActive(false);
        if (acceleratorHintObject.IsAlive()) acceleratorHintObject.SetActive(false);
        homePresenter.Click -= HomePresenterOnClick;
        itemsPresenter.ClickPlay -= ItemsPresenterOnClickPlay;
        callback();
    }
}
