/*
 * Builds a label and three buttons around a SoundsSceneController, which finds the sounds by
 * itself in its Start and is then driven by the buttons alone.
 */
using Game;

namespace Workshop;

/// <summary>Every sound of the game, one at a time.</summary>
public static class SoundScene
{
    public static void Build()
    {
        var interfaceCamera = WorkshopStage.Build();
        var browser = new SceneObject("Sounds");
        // The controller looks for this source on its own object, so both must stay together.
        browser.AddComponent<AudioSource>();
        var controller = browser.AddComponent<SoundsSceneController>();

        var canvas = new SceneObject("Canvas") { Layer = interfaceCamera.Object.Layer };
        canvas.AddComponent<RectTransform>();
        canvas.AddComponent<Canvas>().Camera = interfaceCamera;
        var label = WindowLayout.Add("Name", WindowLayout.AddSheet("Sheet", canvas.Transform, 0.5f).Transform, 640, 360, 1000, 200).Object.AddComponent<Label>();
        (label.FontSize, label.Color) = (44 * WindowLayout.Pixel, Color.Black);
        // Needed before the controller's Start, which writes the first name or the notice that
        // there are no sounds.
        controller.label = label;

        var bar = ToolBar.Add(interfaceCamera);
        bar.AddButton("‹", Key.Left).OnClick.Add(controller.PrevSound);
        bar.AddButton("Repeat", Key.Space).OnClick.Add(controller.RepeatSound);
        bar.AddButton("›", Key.Right).OnClick.Add(controller.NextSound);
    }
}
