/*
 * Builds the drawing screen, a bar of buttons and the module that goes through the lessons, and
 * connects them. The bar's buttons are handed to the switcher, whose events the module listens to;
 * the module gets the screen's parts and the list of templates here, before its Start needs them.
 */
using Game;
using Vuro.Drawing.CameraManagement;
using Vuro.ToolKit.Core.Engine.Extensions;

namespace Workshop;

/// <summary>The drawing screen with every lesson of the game.</summary>
public static class LessonPreviewScene
{
    private const Key KeyF = (Key)9;

    public static void Build()
    {
        var interfaceCamera = WorkshopStage.Build();
        var screen = DrawBuilder.Build(interfaceCamera);
        screen.homePresenter.Click += static (_, _) => Scenes.Load(GameScene.Name);
        screen.Object.SetActive(true);

        var bar = ToolBar.Add(interfaceCamera);
        var switcher = bar.Object.AddComponent<CharacterSwitcherPresenter>();
        switcher.previous = bar.AddButton("‹", Key.Left);
        switcher.label = bar.AddLabel(220);
        switcher.next = bar.AddButton("›", Key.Right);
        switcher.replay = bar.AddButton("Replay", Key.Return);
        CheatButton.AddTo(bar);
        bar.AddButton("Frame", KeyF).OnClick.Add(static () =>
        {
            // Works as a switch: if lines were there to remove, that is all; otherwise they are
            // drawn.
            if (!FocusOnExtensions.RemoveDebugLines()) FocusOn.GetInstance()?.DrawDebugLines();
        });

        var module = new SceneObject("Lesson previews").AddComponent<DrawingPreviewModule>();
        (module.switcher, module.drawingUISystem, module.banners) = (switcher, screen.drawingSystem, screen.banners);
        // Each animal stands right before its own items. The module saves its place as a number in
        // this list, so another order would make a saved number lead to another picture.
        module.characters = [.. WorkshopStage.Animals.SelectMany(static a => Items(a).Prepend(a))];
    }

    private static IEnumerable<SceneObject> Items(SceneObject animal) => animal.GetComponent<CharacterBehaviour>()!.GetItems().Select(static i => i.Object);
}
