using System.Numerics;
using Game;
using Vuro.ToolKit.LegacyDrawing;

namespace Workshop;

/// <summary>
/// The older drawing engine on two pages: a lesson, in which a shell is painted in three steps, and two flowers that are
/// painted together, with all that the engine can do besides.
/// </summary>
public static class ContourScene
{
    /// <summary>What of the world has room between the controls.</summary>
    public static readonly Rect Figure = new(-700, -560, 1400, 1120);

    private static bool showsTwins;

    public static void Build()
    {
        var bar = ToolBar.Add(WorkshopStage.Build());
        DrawingStages.Register();
        Vuro.Modules.ToolKit.Scenario.ScenarioStages.Register();
        var fader = new SceneObject("Fader").AddComponent<SceneFader>();
        bar.AddButton(showsTwins ? "Lesson" : "Twins", Key.Space).OnClick.Add(() =>
        {
            showsTwins = !showsTwins;
            fader.LoadScene(Scenes.Active.BuildIndex);
        });
        var settings = AddSettings();
        var hand = AddHand();
        if (showsTwins) TwinsPage.Add(settings, hand, bar);
        else AddLesson(settings);
    }

    private static void AddLesson(ContourAnalyzisSettings settings)
    {
        var lesson = new SceneObject("Lesson").AddComponent<ContourLesson>();
        lesson.Transform.LocalScale = new Vector3(2.2f, 2.2f, 1);
        ContourFigure.Build("fish/fish-shell", "Shell", lesson.Transform);
        lesson.TakeUnfinished();
        lesson.Room = ContourControls.Add(settings, Figure, lesson.IsRunning);
        ContourControls.AddArrows(lesson);
    }

    private static ContourAnalyzisSettings AddSettings()
    {
        var settings = new SceneObject("Settings").AddComponent<ContourAnalyzisSettings>();
        settings.FillingAndDrawingMaterial = new Material(Shader.Find("Contour/FillingAndDrawing"));
        // The drawn lines are guide enough.
        settings.DrawingZoneMaterial = new Material(Shader.Find("Contour/DrawingZone"));
        settings.BrushPresets = ContourBrushes.Make();
        // As in the game, nobody is hurried: the arrow is the way on.
        (settings.SufficientCompleteness, settings.DelayBeforeAccept) = (0.9f, 8);
        settings.PaintMode = CanvasPainter.PaintModes.AlphaMax;
        settings.SpatialResolutionMin = 1;
        settings.MarkerTau = 0;
        settings.ZoneFadeDuration = 0.4f;
        settings.PaintSoundScale = 0.03f;
        return settings;
    }

    /// <summary>Shows how it is done when nobody paints.</summary>
    private static DrawableHintAnimator AddHand()
    {
        var hand = WindowLayout.Build("Hand", null!, "hint-hand", 0, 0, 0);
        // The lines of the parts lie as high.
        foreach (var drawn in hand.GetComponentsInChildren<Renderer>(includeInactive: true)) drawn.SortingOrder = 1;
        return hand.AddComponent<DrawableHintAnimator>();
    }
}
