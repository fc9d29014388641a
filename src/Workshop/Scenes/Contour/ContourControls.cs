using System.Numerics;
using Game;
using Vuro.ToolKit.Core.Engine.Extensions;
using Vuro.ToolKit.LegacyDrawing;
using static Vuro.ToolKit.LegacyDrawing.SpriteGUIWidget;

namespace Workshop;

/// <summary>The older engine's own controls: pencils at the right edge, an eraser and a camera's flash at the left one.</summary>
public static class ContourControls
{
    /// <summary>Seen by the controls' camera alone.</summary>
    private const int Layer = 20;

    /// <summary>Behind the nearest that the camera sees, with room for a picture's layers in front.</summary>
    private const float Depth = 100;

    private static readonly Color32[] Colors =
        [new(143, 111, 219), new(43, 185, 198), new(61, 187, 126), new(255, 200, 58), new(255, 112, 97), new(43, 45, 72)];

    public static void Add(ContourAnalyzisSettings settings)
    {
        var eye = Scenes.All<Camera>().First(static c => c.Object.Tag == Camera.MainTag);
        eye.CullingMask &= ~(1 << Layer);
        var controls = new SceneObject("Controls") { Layer = Layer }.AddComponent<SpriteGUIController>();
        var container = new SceneObject("RootContainer", controls.Transform) { Layer = Layer };

        var pencils = AddColumn("Pencils", container.Transform, Alignments.End);
        for (var i = 0; i < Colors.Length; i++)
        {
            var color = Colors[i];
            var pencil = AddButton($"Pencil {i}", pencils, "pencil", 0.1f, 0.12f, () => (settings.MarkerColor, settings.MarkerIsEraser) = (color, false));
            pencil.IsChosen = () => !settings.MarkerIsEraser && settings.MarkerColor == color;
            pencil.Tint(color);
        }

        var others = AddColumn("Others", container.Transform, Alignments.Start);
        AddButton("Eraser", others, "tool-eraser", 0.14f, 0.6f, () => settings.MarkerIsEraser = true).IsChosen = () => settings.MarkerIsEraser;
        var flash = eye.Object.AddComponent<Screenshotter>();
        flash.flash_duration = 0.4f;
        AddButton("Flash", others, "spark-star", 0.14f, 0.8f, () => flash.GrabFrame("", ensureDirs: false)).Tint(Colors[3]);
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
    /// <param name="reach">See <see cref="ContourButton.Reach"/>.</param>
    private static ContourButton AddButton(string name, Transform column, string drawing, float height, float reach, Action onPress)
    {
        var art = WindowLayout.Load(drawing);
        var picture = art.Build(name, column);
        picture.Transform.LocalPosition = new Vector3(0, 0, Depth);
        picture.Transform.RecursiveSetLayer(Layer);
        var widget = picture.AddComponent<SpriteGUIWidget>();
        widget.NonmeshBounds = art.Sheet.ToBounds();
        (widget.NormalizationUnitY, widget.NormalizationFit, widget.NormalizationScale) = (CoordinateUnits.Screen, FitRules.Height, new Vector2(height));
        (widget.AlignmentX, widget.AlignmentUnitsX, widget.CollisionMode) = (Alignments.Middle, CoordinateUnits.Self, CollisionModes.Geometry);
        picture.AddComponent<WidgetWobbleReaction>().Cycles = 2;
        var button = picture.AddComponent<ContourButton>();
        (button.Reach, button.OnPress) = (reach, onPress);
        return button;
    }
}
