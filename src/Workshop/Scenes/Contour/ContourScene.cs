using System.Numerics;
using Game;
using Vuro.ToolKit.LegacyDrawing;
using Vuro.ToolKit.Scenario;
using Vuro.ToolKit.Scenario.TextWithFields;

namespace Workshop;

/// <summary>A lesson painted with the older drawing engine: a shell in three steps.</summary>
public static class ContourScene
{
    private const string Again = "[again]";

    private const string Lesson = """
        ; What is left of a lesson that nobody ended is gone. A painting that was kept is shown, unless it is to be painted again.
        clear_tmp_saves
        loadtex reset=[again] var=painted «Shell»
        if [painted]
        	end ^

        ; From back to front, so that each part hides what lies behind it.
        setactive 0 «Shell/pearl»
        	«Shell/shell-low»
        draw 1.5 «Shell/shell-top/canvas»
        setactive «Shell/pearl»
        draw 1.5 «Shell/pearl/canvas»
        setactive «Shell/shell-low»
        draw 1.5 «Shell/shell-low/canvas»

        ; Painted, and kept; the star takes a picture of it.
        enddraw 1
        gccollect
        sound Success
        trigger Finished «Shell»
        pressbtn «/Controls/RootContainer/Tools/4 Flash»
        """;

    public static void Build()
    {
        WorkshopStage.Build();
        ScenarioPlayer.SetBoolVar(Again, false);
        DrawingStages.Register();
        Vuro.Modules.ToolKit.Scenario.ScenarioStages.Register();
        var settings = AddSettings();
        var lesson = new SceneObject("Lesson").AddComponent<ScenarioPlayer>();
        lesson.SourceCode = ScenarioText.Read(Lesson, "contour lesson");
        lesson.Transform.LocalScale = new Vector3(2.2f, 2.2f, 1);
        ContourFigure.Build("fish/fish-shell", "Shell", lesson.Transform);
        ContourControls.Add(settings, lesson);
        AddHand();
    }

    /// <summary>Begins the lesson on white paper. What was kept stays until the new painting is done.</summary>
    public static void Restart(ScenarioPlayer lesson)
    {
        ScenarioPlayer.SetBoolVar(Again, true);
        lesson.TryStart();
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
