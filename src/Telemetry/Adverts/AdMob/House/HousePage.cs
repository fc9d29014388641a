using System.Numerics;

namespace Vuro.ToolKit.AdvertisementService.AdMob.House;

/// <summary>A plain page with a cross in its corner. The game stands still until somebody presses that.</summary>
internal sealed class HousePage : HouseView, IFullScreenView
{
    private static readonly Color Paper = new(0.75f, 0.8f, 0.85f), Ink = new(0.25f, 0.3f, 0.35f);

    private bool isOpen;

    public event Action? AdClosed;
    public event Action? AdDidRecordImpression;
    public event Action<string>? AdFailedToShow { add { } remove { } }
    public event Action? UserEarnedReward;

    private static Rect Cross
    {
        get
        {
            var size = Screen.Height / 10f;
            return new Rect(Screen.Width - size * 1.5f, Screen.Height - size * 1.5f, size, size);
        }
    }

    public override void Show()
    {
        base.Show();
        isOpen = true;
        Input.PressTaker = OnPress;
        GameLoop.SetPaused(true, by: this);
        RaiseOpening();
        AdDidRecordImpression?.Invoke();
    }

    /// <summary>However the page goes, the game goes on.</summary>
    public override void Hide()
    {
        base.Hide();
        if (!isOpen) return;
        isOpen = false;
        Input.PressTaker = null;
        GameLoop.SetPaused(false, by: this);
        UserEarnedReward?.Invoke();
        AdClosed?.Invoke();
    }

    protected override void Draw(VertexBatch batch)
    {
        batch.AddQuad(new Rect(0, 0, Screen.Width, Screen.Height), Rect.Unit, Paper);
        var (center, arm) = (Cross.Center, Cross.Width * 0.4f);
        foreach (var slant in new[] { 1, -1 })
            batch.AddQuad(center, new Vector2(arm, arm * slant), new Vector2(-slant, 1) * arm * 0.12f, Rect.Unit, Ink);
    }

    private void OnPress(Vector2 position)
    {
        if (Cross.Contains(position)) Hide();
    }
}
