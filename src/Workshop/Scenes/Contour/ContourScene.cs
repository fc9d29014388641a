using System.Numerics;
using Game;
using Vuro.ToolKit.LegacyDrawing;

namespace Workshop;

/// <summary>A lesson painted with the older drawing engine: a shell in three steps.</summary>
public static class ContourScene
{
    public static void Build()
    {
        WorkshopStage.Build();
        DrawingStages.Register();
        Vuro.Modules.ToolKit.Scenario.ScenarioStages.Register();
        var settings = AddSettings();
        var lesson = new SceneObject("Lesson").AddComponent<ContourLesson>();
        lesson.Transform.LocalScale = new Vector3(2.2f, 2.2f, 1);
        ContourFigure.Build("fish/fish-shell", "Shell", lesson.Transform);
        lesson.TakeUnfinished();
        ContourControls.Add(settings, lesson);
        AddHand();
    }

    private static ContourAnalyzisSettings AddSettings()
    {
        var settings = new SceneObject("Settings").AddComponent<ContourAnalyzisSettings>();
        settings.FillingAndDrawingMaterial = new Material(Shader.Find("Contour/FillingAndDrawing"));
        // The drawn lines are guide enough.
        settings.DrawingZoneMaterial = new Material(Shader.Find("Contour/DrawingZone"));
        settings.BrushPresets = ContourBrushes.Make();
        settings.SufficientCompleteness = 0.9f;
        settings.PaintMode = CanvasPainter.PaintModes.AlphaMax;
        settings.SpatialResolutionMin = 1;
        settings.MarkerTau = 0;
        settings.ZoneFadeDuration = 0.4f;
        settings.PaintSoundScale = 0.03f;
        return settings;
    }

    /// <summary>Shows how it is done when nobody paints.</summary>
    private static void AddHand()
    {
        var hand = WindowLayout.Build("Hand", null!, "hint-hand", 0, 0, 0);
        // The lines of the parts lie as high.
        foreach (var drawn in hand.GetComponentsInChildren<Renderer>(includeInactive: true)) drawn.SortingOrder = 1;
        hand.AddComponent<DrawableHintAnimator>();
    }
}
