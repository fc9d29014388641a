namespace Vuro.ToolKit.LegacyDrawing;

/// <content>Which line of the part comes next, and where on it the hand is.</content>
public sealed partial class DrawableHintAnimator
{
    private static readonly List<PaintPath> NoPaths = [];

    private List<PaintPath> paint_paths = NoPaths;
    private bool[] used_paths = [];
    private Rect drawable_rect;
    private int current_path_id = -1, path_counter;

    /// <summary>Where on the line it began, how many points ago, and whether it goes on (1) or back (-1).</summary>
    private int point_id_offset, point_counter, point_direction = 1;

    private bool has_prev_waypoint, has_next_waypoint;

    private Vector3 StartPosition => Camera.Main is { } camera
        ? camera.ScreenToWorld(new Vector3(initial_pos * new Vector2(Screen.Width, Screen.Height), 0)) with { Z = drawable.IsAlive() ? drawable.Transform.Position.Z : Transform.Position.Z }
        : Transform.Position;

    private Vector3 CurrentWaypoint()
    {
        if (current_path_id < 0)
        {
            if (DriveMouse && DontHide) ClearDrawables();
            if (!UseFade && is_paused == 1) time_to_unpause = Time.Now + painting_pause;
            is_paused = 2;
            return StartPosition;
        }
        var points = paint_paths[current_path_id].Points;
        var index = (point_id_offset + point_direction * (point_counter % points.Count) + points.Count) % points.Count;
        return drawable!.Transform.TransformPoint(new Vector3(drawable_rect.Min + points[index] * drawable_rect.Size, 0));
    }

    /// <summary>False at the end of all lines.</summary>
    private bool SelectNextWaypoint()
    {
        if (current_path_id < 0)
        {
            HideHand();
            wait_period = wait_usual;
            if (DriveMouse) ClearDrawables();
            return false;
        }
        if (!UseFade && path_counter <= 1 && point_counter == 0)
        {
            is_paused = 1;
            time_to_unpause = Time.Now + painting_pause;
        }
        if (++point_counter >= paint_paths[current_path_id].Points.Count) SelectNextPath(wrap: false);
        has_prev_waypoint = true;
        return has_next_waypoint = current_path_id >= 0;
    }

    private void SelectNextPath(bool wrap)
    {
        FindNearestPath();
        if (current_path_id < 0) SelectNextPart(wrap);
    }

    /// <summary>The unused line whose end is nearest to the hand, or the next one that the part's own order names.</summary>
    private void FindNearestPath()
    {
        (current_path_id, point_counter) = (-1, 0);
        if (!drawable.IsAlive()) return;
        var hand = (drawable.Transform.InverseTransformPoint(Transform.Position).To2D() - drawable_rect.Min) / drawable_rect.Size;
        var best = float.PositiveInfinity;
        if (drawable.PaintPath_HasOrder)
        {
            foreach (var number in drawable.PaintPath_Indices)
            {
                if (!IsFree(Math.Abs(number) - 1)) continue;
                Consider(Math.Abs(number) - 1, Math.Sign(number), hand, ref best);
                break;
            }
        }
        else
            for (var path = 0; path < paint_paths.Count; path++)
                if (IsFree(path)) Consider(path, 0, hand, ref best);
        if (current_path_id < 0) return;
        used_paths[current_path_id] = true;
        path_counter++;
    }

    private bool IsFree(int path) => !used_paths[path] && paint_paths[path].Points.Count > 0;

    /// <param name="sign">From the start (1), from the end (-1), or from either (0).</param>
    private void Consider(int path, int sign, Vector2 hand, ref float best)
    {
        var points = paint_paths[path].Points;
        if (paint_paths[path].looped)
            for (var i = 0; i < points.Count; i++) Try(i, sign < 0 ? -1 : 1, ref best);
        else
        {
            if (sign >= 0) Try(0, 1, ref best);
            if (sign <= 0) Try(points.Count - 1, -1, ref best);
        }

        void Try(int point, int direction, ref float best)
        {
            var distance = Vector2.DistanceSquared(points[point], hand);
            if (!(distance < best)) return;
            best = distance;
            (current_path_id, point_id_offset, point_direction) = (path, point, direction);
        }
    }
}
