/*
 * Sets up a whole page in code: a camera with a listener, the hamster figure with its animator and
 * behaviours, and an object that plays the music.
 */
using System.Numerics;
using Vuro.Engine;
using Vuro.ToolKit.Sounds;

namespace Game;

/// <summary>A white page on which the hamster stands, breathes, looks about and answers taps.</summary>
public static class HamsterPage
{
    public static void Build()
    {
        var camera = new SceneObject("Main Camera") { Tag = "MainCamera" };
        // The camera stands 1000 before the figure's plane at depth 0, well within its far limit
        // of 3000.
        camera.Transform.LocalPosition = new Vector3(0, 0, -1000);
        camera.AddComponent<AudioListener>();
        var view = camera.AddComponent<Camera>();
        view.Clear = CameraClear.Color;
        view.Background = Color.White;
        view.OrthographicSize = 682;
        view.Far = 3000;

        var hamster = Figure.Build("hamster/hamster");
        hamster.Transform.LocalPosition = new Vector3(0, -470, 0);
        hamster.Object.AddComponent<Animator>().Controller = Resources.Load<AnimatorController>("Animation/controllers/character");
        hamster.Object.AddComponent<Restless>();
        // Only parts that carry a touch name get an answer to taps; the others stay mere drawing.
        foreach (var part in hamster.Object.GetComponentsInChildren<FigurePart>())
            if (part.Touch != "") part.Object.AddComponent<TapAnswer>();

        new SceneObject("Music").AddComponent<PageMusic>();
    }

    private sealed class PageMusic : Behaviour
    {
        /// <summary>
        /// Runs when the component starts, not while Build is still putting the page together.
        /// </summary>
        protected override void Start() => Audio.PlaySound("Zuna_main", 0.1f, loop: true, groupName: Audio.GroupNameMusic);
    }
}
