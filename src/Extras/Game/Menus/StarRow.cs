using Vuro.ToolKit.StandardMenus.RateApp;

namespace Game;

/// <summary>Lets the stars shine up to the chosen one, and its mark draw itself.</summary>
public sealed class StarRow : Behaviour
{
    private const float PaleAlpha = 0.3f;

    public RateAppStarsUIView view = null!;

    protected override void Wake() => view.StarChosen += Shine;

    private void Shine(int chosen)
    {
        foreach (var star in view.rateButtons) star.Button.Object.GetComponentInChildren<Picture>()!.Color = Color.White.WithAlpha(star.StarNumber <= chosen ? 1 : PaleAlpha);
        view.checkButton.GetComponent<SelfDrawing>()!.Draw();
    }
}
