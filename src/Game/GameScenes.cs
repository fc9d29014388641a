using System.Numerics;
using Vuro.Engine;

namespace Game;

/// <summary>The scenes of the program, in their build order.</summary>
public static class GameScenes
{
    public static void Define() => Scenes.Define(0, "Page", BuildPage);

    private static void BuildPage()
    {
        var camera = new SceneObject("Main Camera") { Tag = "MainCamera" };
        camera.Transform.LocalPosition = new Vector3(0, 0, -1000);
        camera.AddComponent<AudioListener>();
        var view = camera.AddComponent<Camera>();
        view.OrthographicSize = 682;
        view.Clear = CameraClear.Color;
        view.Background = Color.White;
    }
}
