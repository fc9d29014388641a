using Vuro.ToolKit.StandardMenus;
using Vuro.ToolKit.StandardMenus.RateApp;

namespace Game;

/// <summary>Builds the question for a rating with a row of stars. To be used, the templates are named in the manifest of the menus.</summary>
public static class StarPanelBuilder
{
    public const string WithKey = "MeshUI/RateUs/stars-key", WithoutKey = "MeshUI/RateUs/stars";

    private const int Stars = 5;

    public static void RegisterTemplates()
    {
        Resources.RegisterTemplate(WithKey, () =>
        {
            var panel = AddPanel<RateAppStarsWithOkButtonUIView>(474, out var view);
            // The key needs its room.
            panel.FindRecursive("zuna/RATE_TEXT")!.Object.SetActive(false);
            view.acceptButton = PanelKit.AddKey<ButtonWidget>("zuna/RATE_KEY", panel, 640, SmallPanelBuilder.KeyY, 300, GameColors.Leaf);
            return view.Object;
        });
        Resources.RegisterTemplate(WithoutKey, () =>
        {
            AddPanel<RateAppStarsWithoutOkButtonUIView>(565, out var view);
            return view.Object;
        });
    }

    private static Transform AddPanel<T>(float y, out T view) where T : RateAppStarsUIView, new()
    {
        const float step = 104, scale = 1.25f;
        var panel = SmallPanelBuilder.AddPanel<ButtonWidget>("RATE", "page-star", out var root, out var sheet, out var close);
        view = root.AddComponent<T>();
        (view.lockScreen, view.closeButton) = (sheet, close);
        for (var number = 1; number <= Stars; number++)
        {
            var star = PanelKit.Mirror(PanelKit.AddButton<ButtonWidget>($"Star {number}", panel, 640 + (number - (Stars + 1) / 2f) * step, y, step, step));
            WindowLayout.AddPicture("Picture", star.Transform, "page-star", 0, 0, scale);
            view.rateButtons.Add(new() { Button = star, StarNumber = number });
        }
        view.checkButton = WindowLayout.AddPicture("Chosen", panel, "survey-box", 640, y - 26 * scale, scale, "tick").Object;
        view.checkButton.Transform.LocalPosition += new Vector3(0, 0, 2 * PanelKit.ButtonDepth);
        view.checkButton.AddComponent<SelfDrawing>();
        view.checkButton.SetActive(false);
        root.AddComponent<StarRow>().view = view;
        return panel;
    }
}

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
