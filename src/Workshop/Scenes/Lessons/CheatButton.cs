using Game;
using Vuro.Painting;

namespace Workshop;

/// <summary>A button that paints the present step of a lesson.</summary>
public static class CheatButton
{
    public static void AddTo(ToolBar bar) => bar.AddButton("Finish step", Key.Space).Object.AddComponent<CheatButtonPresenter>();

    /// <summary>Puts it into the drawing screen of the loaded scene, if there is one without it.</summary>
    public static void AddToDrawing()
    {
        if (Scenes.All<CheatButtonPresenter>().Any() || Scenes.All<DrawModule>().FirstOrDefault() is not { } screen) return;
        AddTo(ToolBar.Add(screen.drawingSystem.GetComponent<Canvas>()!.Camera!, screen.Transform));
    }
}

/// <summary>Lets the button on its object, or below it, finish the present step of a lesson. There is none in a build for children.</summary>
public sealed class CheatButtonPresenter : Behaviour
{
    protected override void Start()
    {
        if (!Host.IsDebugBuild)
        {
            Destroy(Object);
            return;
        }
        var controller = PaintController.Instance;
        Object.GetComponentInChildren<Button>()?.OnClick.Add(() => controller?.Cheat());
    }
}
