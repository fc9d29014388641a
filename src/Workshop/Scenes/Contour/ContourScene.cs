using System.Numerics;
using Game;
using Vuro.ToolKit.LegacyDrawing;
using Vuro.ToolKit.Scenario;
using Vuro.ToolKit.Scenario.TextWithFields;

namespace Workshop;

/// <summary>A lesson painted with the older drawing engine: a shell in three steps.</summary>
public static class ContourScene
{
    private const string Lesson = """
        ; From back to front, so that each part hides what lies behind it.
        loadtex var=painted «Shell»
        if [painted]
        	end
        setactive 0 «Shell/pearl»
        	«Shell/shell-low»
        draw R=1 G=0.44 B=0.38 «Shell/shell-top/paper»
        setactive «Shell/pearl»
        draw «Shell/pearl/paper»
        setactive «Shell/shell-low»
        draw «Shell/shell-low/paper»
        enddraw 1
        gccollect
        """;

    public static void Build()
    {
        var interfaceCamera = WorkshopStage.Build();
        DrawingStages.Register();
        var settings = AddSettings();
        var lesson = new SceneObject("Lesson").AddComponent<ScenarioPlayer>();
        lesson.SourceCode = ScenarioText.Read(Lesson, "contour lesson");
        ContourFigure.Build("fish/fish-shell", "Shell", lesson.Transform).Transform.LocalScale = new Vector3(2, 2, 1);
        ToolBar.Add(interfaceCamera);
        ContourControls.Add(settings);
        AddHand();
    }

    private static ContourAnalyzisSettings AddSettings()
    {
        var settings = new SceneObject("Settings").AddComponent<ContourAnalyzisSettings>();
        settings.FillingAndDrawingMaterial = new Material(Shader.Find("Contour/FillingAndDrawing"));
        var zone = settings.DrawingZoneMaterial = new Material(Shader.Find("Contour/DrawingZone"));
        zone.SetVector("_ColorR", new Vector4(1, 1, 1, 1));
        zone.SetVector("_ColorG", new Vector4(1, 1, 1, 1));
        settings.PaintMode = CanvasPainter.PaintModes.AlphaMax;
        settings.SpatialResolutionMin = 1;
        settings.MarkerTau = 0.02f;
        settings.ZoneFadeDuration = 0.4f;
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
