using System.Numerics;
using Game;
using Vuro.ToolKit.Core.Engine.Extensions;
using Vuro.ToolKit.LegacyDrawing;
using static Vuro.ToolKit.LegacyDrawing.SpriteGUIWidget;

namespace Workshop;

/// <summary>The older engine's own controls: pencils at the right edge, tools at the left one, and the arrows of the lesson below.</summary>
public static class ContourControls
{
    /// <summary>Seen by the controls' camera alone.</summary>
    private const int Layer = 20;

    /// <summary>Behind the nearest that the camera sees, with room for a picture's layers in front.</summary>
    private const float Depth = 100;

    private const float ToolReach = 0.5f, ToolFurther = 0.5f;

    private static readonly Color32[] Colors =
        [new(143, 111, 219), new(43, 185, 198), new(61, 187, 126), new(255, 200, 58), new(255, 112, 97), new(43, 45, 72)];

    /// <summary>How far pencils and tools reach into the screen, as shares of its height.</summary>
    private const float PencilRoom = 0.33f, ToolRoom = 0.2f;

    /// <summary>An upright window has smaller ones, so that room is left between them.</summary>
    private static float Smaller => MathF.Min(1, 0.8f * Screen.Width / Screen.Height);

    /// <param name="figure">What shall have room between pencils and tools.</param>
    /// <param name="isPainting">Else nothing is offered to paint with.</param>
    /// <returns>Keeps that room free.</returns>
    public static SpriteGUICamFitter Add(ContourAnalyzisSettings settings, Rect figure, Func<bool> isPainting)
    {
        var eye = WorkshopStage.MainCamera;
        eye.CullingMask &= ~(1 << Layer);
        var controls = new SceneObject("Controls") { Layer = Layer }.AddComponent<SpriteGUIController>();
        var screen = new SceneObject("RootContainer", controls.Transform) { Layer = Layer }.Transform;
        var tool = controls.Object.AddComponent<ContourTool>();
        tool.Settings = settings;
        var (pencils, tools) = (AddColumn("Pencils", screen, Alignments.End), AddColumn("Tools", screen, Alignments.Start));
        AddPencils(pencils, tool, isPainting);
        AddTools(tools, tool, eye, isPainting);
        var fitter = eye.Object.AddComponent<SpriteGUICamFitter>();
        (fitter.AnchorRight, fitter.AnchorLeft) = (pencils.GetComponent<SpriteGUIWidget>(), tools.GetComponent<SpriteGUIWidget>());
        // Margins count in halves of the columns, which are a pixel wide.
        var height = Screen.Height * Smaller;
        (fitter.MarginRight, fitter.MarginLeft) = (2 * PencilRoom * height, 2 * ToolRoom * height);
        // The whole height of the target is always seen; this makes it so high that its width fits as well.
        var room = Screen.Width - (PencilRoom + ToolRoom) * height;
        var grown = MathF.Max(figure.Height, figure.Width * Screen.Height / room);
        fitter.TargetRect = new Rect(figure.XMin, figure.Center.Y - grown / 2, figure.Width, grown);
        return fitter;
    }

    private static void AddPencils(Transform column, ContourTool tool, Func<bool> isPainting)
    {
        for (var i = 0; i < Colors.Length; i++)
        {
            var color = Colors[i];
            var pencil = AddButton($"Pencil {i}", column, "pencil", 0.1f, () => (tool.Color, tool.IsEraser) = (color, false));
            (pencil.Reach, pencil.IsChosen, pencil.IsOffered) = (0.12f, () => !tool.IsEraser && tool.Color == color, isPainting);
            pencil.Tint(color);
        }
    }

    /// <summary>The tools stand in the order of their names, from below.</summary>
    private static void AddTools(Transform column, ContourTool tool, Camera eye, Func<bool> isPainting)
    {
        var eraser = AddButton("1 Eraser", column, "tool-eraser", 0.14f, () => tool.IsEraser = true);
        (eraser.Reach, eraser.Further, eraser.IsChosen, eraser.IsOffered) = (ToolReach, ToolFurther, () => tool.IsEraser, isPainting);
        foreach (var (id, name, drawing) in new[] { (ContourBrushes.Crayon, "2 Crayon", "tool-pencil"), (ContourBrushes.Marker, "3 Marker", "tool-marker") })
        {
            var brush = AddButton(name, column, drawing, 0.14f, () => (tool.Brush, tool.IsEraser) = (id, false));
            (brush.Reach, brush.Further, brush.IsChosen, brush.IsOffered) = (ToolReach, ToolFurther, () => !tool.IsEraser && tool.Brush == id, isPainting);
        }
        var flash = eye.Object.AddComponent<Screenshotter>();
        flash.flash_duration = 0.4f;
        var star = AddButton("4 Flash", column, "spark-star", 0.12f, () => flash.GrabFrame("", ensureDirs: false));
        star.Reach = 0.8f;
        EngineObject.Destroy(star.GetComponent<WidgetWobbleReaction>());
        star.Object.AddComponent<WidgetSwirlReaction>().Speed = 900;
        star.Tint(Colors[3]);
    }

    /// <summary>The ways through a lesson, below it.</summary>
    public static void AddArrows(ContourLesson lesson)
    {
        var screen = SpriteGUIController.Instance!.Transform.Find("RootContainer")!;
        Place(AddButton("Back", screen, "button-previous", 0.14f, StageDraw.PrevSequence), 0.28f).IsOffered = static () => StageDraw.PrevIsPossible;
        Place(AddButton("On", screen, "button-next", 0.16f, StageDraw.NextSequence), 0.68f).IsOffered = static () => StageDraw.NextIsPossible;
        Place(AddButton("Again", screen, "button-draw", 0.2f, lesson.Restart), 0.74f).IsOffered = () => !lesson.IsRunning();

        static ContourButton Place(ContourButton button, float x)
        {
            var widget = button.GetComponent<SpriteGUIWidget>()!;
            (widget.AlignmentX, widget.AlignmentY) = (Alignments.Start, Alignments.Start);
            (widget.AlignmentUnitsX, widget.AlignmentUnitsY, widget.AlignmentOffset) = (CoordinateUnits.Screen, CoordinateUnits.Screen, new Vector2(x, 0.13f));
            return button;
        }
    }

    /// <summary>A strip along a side of the screen whose controls share out its height.</summary>
    private static Transform AddColumn(string name, Transform parent, Alignments side)
    {
        var column = new SceneObject(name, parent).AddComponent<SpriteGUIWidget>();
        (column.NormalizeBounds, column.NormalizationFit) = (true, FitRules.Fit);
        (column.NormalizationUnitX, column.NormalizationUnitY, column.NormalizationScale) = (CoordinateUnits.Pixel, CoordinateUnits.Screen, Vector2.One);
        (column.AlignmentX, column.DistributeAxis, column.DistributeMode) = (side, DistributeAxes.Y, DistributeModes.Spread);
        return column.Transform;
    }

    /// <param name="height">As a share of the screen's.</param>
    private static ContourButton AddButton(string name, Transform parent, string drawing, float height, Action onPress)
    {
        height *= Smaller;
        var art = WindowLayout.Load(drawing);
        var picture = art.Build(name, parent);
        picture.Transform.LocalPosition = new Vector3(0, 0, Depth);
        picture.Transform.RecursiveSetLayer(Layer);
        var widget = picture.AddComponent<SpriteGUIWidget>();
        // In a column small fingers find them also a little above and below.
        var room = parent.GetComponent<SpriteGUIWidget>() is { DistributeAxis: DistributeAxes.Y } ? 1.4f : 1;
        var box = art.Sheet.ToBounds();
        widget.NonmeshBounds = new Bounds(box.Center, box.Size * new Vector3(1, room, 1));
        (widget.NormalizationUnitY, widget.NormalizationFit, widget.NormalizationScale) = (CoordinateUnits.Screen, FitRules.Height, new Vector2(height * room));
        (widget.AlignmentX, widget.AlignmentUnitsX, widget.CollisionMode) = (Alignments.Middle, CoordinateUnits.Self, CollisionModes.Geometry);
        picture.AddComponent<WidgetWobbleReaction>().Cycles = 2;
        var button = picture.AddComponent<ContourButton>();
        button.OnPress = onPress;
        return button;
    }
}
