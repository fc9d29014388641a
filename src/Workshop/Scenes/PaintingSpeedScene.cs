/*
 * Builds a scene that races three painting engines over the same strokes, one lane for each third
 * of the screen. Build hands SpeedRace a name and two delegates per lane: GoTo takes the brush to
 * a point, and the other closes the drawing. Brush position and the open stroke live in locals
 * captured by these delegates, so the lanes share no painting state.
 */
using System.Numerics;
using Vuro.ToolKit.LegacyDrawing;
using Vuro.ToolKit.Painting;

namespace Workshop;

/// <summary>
/// The same strokes side by side: with the older drawing engine on the processor and on the graphics card, and with the newer
/// one. Before that the older engine measures for itself what this computer can do.
/// </summary>
public static class PaintingSpeedScene
{
    private const float BrushSize = 60;
    private static readonly Color32 Ink = new(255, 112, 97);

    public static void Build()
    {
        var race = new SceneObject("Race").AddComponent<SpeedRace>();
        var bar = ToolBar.Add(WorkshopStage.Build());
        race.Result = bar.AddLabel(1000);
        bar.AddButton("Again", Key.Space).OnClick.Add(race.Begin);

        new SceneObject("Settings").AddComponent<ContourAnalyzisSettings>();
        new SceneObject("Measuring").AddComponent<PaintingPerformanceTest>().levelLoad = -1;
        race.Lanes.Add(AddCanvas("older, processor", -1, new CanvasPainter_CPU { BackgroundColor = new Color32(255, 255, 255) }));
        race.Lanes.Add(AddCanvas("older, graphics card", 0, new CanvasPainter_GPU()));
        race.Lanes.Add(AddNewer("newer", 1));
    }

    private static SpeedLane AddCanvas(string name, int side, CanvasPainter painter)
    {
        painter.Parent = PaintingKit.AddPlace(name, side);
        painter.TileSize = 128;
        var brush = new CanvasPainterBrush((Texture?)null, BrushSize, Ink);
        var (last, isPainting) = (Vector2.Zero, false);
        return new SpeedLane(name, GoTo, () =>
        {
            painter.End();
            isPainting = false;
        });

        void GoTo(Vector2 place, bool isFirst)
        {
            // Begin runs only at the first move after the closing delegate has cleared isPainting,
            // which keeps Begin and End in pairs.
            if (!isPainting) painter.Begin();
            (isPainting, painter.Brush) = (true, brush);
            // A stamp at every pixel of the way, as in a lesson.
            var steps = isFirst ? 1 : (int)MathF.Ceiling(Vector2.Distance(last, place));
            // Counting from 1 leaves out the last point, which is already stamped: from x 10 to 13
            // there are 3 steps, at 11, 12 and 13. A first point has one step with a fraction of
            // 1, so it lands on the place itself whatever last holds. A move of no length stamps
            // nothing.
            for (var i = 1; i <= steps; i++)
            {
                var (x, y) = (float.Lerp(last.X, place.X, i / (float)steps), float.Lerp(last.Y, place.Y, i / (float)steps));
                painter.Paint(MathF.Round(x), MathF.Round(y));
            }
            last = place;
        }
    }

    private static SpeedLane AddNewer(string name, int side)
    {
        var place = PaintingKit.AddPlace(name, side);
        var paper = PaintingKit.AddPart<MeshRenderer>(place);
        var manager = new SceneObject("Manager").AddComponent<PaintableManager>();
        PaintingStroke? stroke = null;
        return new SpeedLane(name, GoTo, static () => { });

        void GoTo(Vector2 point, bool isFirst)
        {
            var ray = new Ray(place.TransformPoint(new Vector3(point, -100)), Vector3.UnitZ);
            if (manager.Paintables.Count == 0) manager.Paintables.Add(paper, 0, clearCanvas: true);
            if (isFirst || stroke == null)
            {
                // The former stroke goes before a new one is added, so the manager holds one
                // stroke of this lane at most.
                if (stroke != null) manager.Strokes.Remove(stroke);
                var tool = PaintingKit.MakeTool("marker", Ink);
                manager.Strokes.Add(stroke = new PaintingStroke(tool) { Ray = ray });
                // MakeTool left BaseSize at 1, so ToolSize is read before the tool is scaled.
                // Dividing by it and by the contour thickness turns 60 pixels, taken to world
                // units by the place's scale, into a base size. The paper must be registered by
                // then.
                tool.BaseSize = BrushSize * place.WorldScale.X / (manager.Paintables.MeanContourThickness * stroke.ToolSize);
            }
            stroke.MoveTo(ray);
        }
    }
}
