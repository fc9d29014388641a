namespace Vuro.Engine;

/// <summary>What one camera sees in this frame, in drawing order, and where that differs from the frame before.</summary>
internal sealed class CameraView(Camera camera)
{
    private readonly Dictionary<Renderer, Shown> shown = [];
    private readonly List<Renderer> gone = [];
    private Seen[] seen = new Seen[64];
    private Renderer[] live = [];
    private int count, look;
    private long upToDate;
    private Matrix4x4 worldToClip;
    private Rect frame;

    /// <summary>For drawing into a texture, which no other camera shares.</summary>
    public readonly DamagedArea OwnDamage = new();

    /// <summary>The version of that texture after the last drawing.</summary>
    public long TargetVersion;

    /// <summary>How far anything has moved since the look before, in pixels. Infinite for other changes.</summary>
    public float LargestMove { get; private set; }

    private struct Seen
    {
        public Renderer Renderer;
        public Material Material;
        public int SubMesh, Queue, Layer, Order, Age;
        public float Distance;
        public Rect Place;
    }

    /// <summary>How a renderer was drawn last, and by how many pixels it has moved since.</summary>
    private record struct Shown(Rect Place, float Distance, Matrix4x4 MeshToWorld, int Look, float Moved = 0);

    private static readonly Comparison<Seen> DrawingOrder = static (a, b) =>
    {
        if (a.Queue != b.Queue) return a.Queue.CompareTo(b.Queue);
        if (a.Layer != b.Layer) return a.Layer.CompareTo(b.Layer);
        if (a.Order != b.Order) return a.Order.CompareTo(b.Order);
        if (a.Distance != b.Distance) return b.Distance.CompareTo(a.Distance);
        return a.Age != b.Age ? a.Age.CompareTo(b.Age) : a.SubMesh.CompareTo(b.SubMesh);
    };

    /// <summary>Finds what is in sight, tells those who want to know, and adds to the damage what changed.</summary>
    /// <param name="leastMove">What has moved by fewer pixels since it was drawn last stays as it was.</param>
    public void Look(DamagedArea damage, float leastMove = 0)
    {
        look++;
        Camera.Current = camera;
        foreach (var listener in camera.Object.DrawingListeners) Guard.Run(listener, static l => l.OnCameraBegin());
        var (newFrame, newView) = (camera.PixelRect, camera.WorldToClip);
        if (frame != newFrame || worldToClip != newView || camera.Version > upToDate)
        {
            (frame, worldToClip) = (newFrame, newView);
            damage.AddAll();
            shown.Clear();
        }
        Collect();
        Camera.Current = null;
        FindChanges(damage, leastMove);
        seen.AsSpan(0, count).Sort(DrawingOrder);
    }

    /// <summary>Draws all that touches the part of the target.</summary>
    public void Draw(GlDevice device, Rect part)
    {
        var clip = Rect.FromMinMax(MathF.Max(part.XMin, frame.XMin), MathF.Max(part.YMin, frame.YMin),
            MathF.Min(part.XMax, frame.XMax), MathF.Min(part.YMax, frame.YMax));
        if (!(clip is { Width: > 0, Height: > 0 })) return;
        var target = camera.TargetTexture;
        if (camera.Clear == CameraClear.Color) device.Clear(target, camera.Background.Premultiplied, clip);
        var (width, height) = target == null ? (Screen.Width, Screen.Height) : (target.Width, target.Height);
        var toTarget = worldToClip * Matrix4x4.CreateScale(frame.Width / width, frame.Height / height, 1) *
            Matrix4x4.CreateTranslation(frame.Center.X * 2 / width - 1, frame.Center.Y * 2 / height - 1, 0);
        for (var i = 0; i < count; i++)
        {
            ref var item = ref seen[i];
            if (!item.Place.Overlaps(clip) || item.Renderer.DrawnMesh is not { IsAlive: true } mesh) continue;
            // Another camera saw it since, and its callbacks may have left other values.
            if (item.Renderer.PreparedFor is { } other && other != camera) Tell(item.Renderer);
            try
            {
                device.Draw(target, clip, item.Renderer, mesh, item.SubMesh, item.Material, shown[item.Renderer].MeshToWorld, toTarget);
            }
            catch (Exception e)
            {
                EngineLog.Exception(e, item.Renderer);
            }
        }
    }

    private void Collect()
    {
        count = 0;
        if (!(frame is { Width: > 0, Height: > 0 })) return;
        // Callbacks may switch renderers on and off.
        var liveCount = Renderer.Live.Count;
        if (live.Length < liveCount) live = new Renderer[liveCount * 2];
        Renderer.Live.CopyTo(live);
        for (var i = 0; i < liveCount; i++)
        {
            var renderer = live[i];
            if (!renderer.IsAlive || (camera.CullingMask & 1 << renderer.Object.Layer) == 0 || renderer.DrawnMesh is not { IsAlive: true }) continue;
            if (!IsInSight(renderer.Bounds, out var place, out var distance)) continue;
            if (renderer.Object.DrawingListeners.Length > 0)
            {
                Tell(renderer);
                IsInSight(renderer.Bounds, out place, out distance);
            }
            renderer.LastSeen = Time.RenderedFrame + 1;
            Add(renderer, place, distance);
        }
        Array.Clear(live, 0, liveCount);
    }

    private void Add(Renderer renderer, Rect place, float distance)
    {
        if (!renderer.IsAlive || !renderer.IsOn || renderer.DrawnMesh is not { IsAlive: true } mesh) return;
        for (var part = 0; part < mesh.SubMeshCount; part++)
        {
            if (renderer.MaterialOf(part) is not { IsAlive: true, PassCount: > 0 } material) continue;
            if (count == seen.Length) Array.Resize(ref seen, count * 2);
            seen[count++] = new Seen
            {
                Renderer = renderer, Material = material, SubMesh = part, Queue = material.RenderQueue, Layer = renderer.SortingLayer,
                Order = renderer.SortingOrder, Age = Math.Abs(renderer.Id), Distance = distance, Place = place,
            };
        }
    }

    private bool IsInSight(Bounds bounds, out Rect place, out float distance)
    {
        distance = Vector3.Dot(bounds.Center - camera.Transform.Position, camera.Transform.Forward);
        place = frame;
        // With perspective the place on the screen is left open, and the drawing itself cuts off what is outside.
        if (!camera.IsOrthographic) return distance + bounds.Extents.Length() > camera.Near && distance - bounds.Extents.Length() < camera.Far;
        var box = bounds.Transformed(worldToClip);
        var (min, max) = ((box.Min + Vector3.One) / 2, (box.Max + Vector3.One) / 2);
        place = new Rect(frame.X + min.X * frame.Width, frame.Y + min.Y * frame.Height, (max.X - min.X) * frame.Width, (max.Y - min.Y) * frame.Height);
        return min is { X: <= 1, Y: <= 1, Z: <= 1 } && max is { X: >= 0, Y: >= 0, Z: >= 0 };
    }

    private void Tell(Renderer renderer)
    {
        renderer.PreparedFor = camera;
        foreach (var listener in renderer.Object.DrawingListeners)
            try
            {
                if (!renderer.IsVisible) listener.OnBecameVisible();
                listener.OnWillRender(camera);
            }
            catch (Exception e)
            {
                EngineLog.Exception(e, listener);
            }
    }

    /// <summary>Where a part of its textures shows on the target.</summary>
    private Rect PlaceOf(Renderer renderer, in Shown last, Rect part)
    {
        if (renderer.DrawnMesh!.TexturePlane is not { } plane || !renderer.ShowsPicturesInPlace()) return last.Place;
        return IsInSight(plane.BoundsOf(part).Transformed(last.MeshToWorld), out var place, out _) ? place : default;
    }

    /// <summary>How far anything of it has moved on the target since it was drawn, in pixels. Infinite for other changes.</summary>
    private float MoveSince(in Shown last, Renderer renderer)
    {
        if (renderer.LatestChange() > upToDate) return float.PositiveInfinity;
        var place = renderer.MeshToWorld;
        if (place == last.MeshToWorld) return 0;
        if (!camera.IsOrthographic) return float.PositiveInfinity;
        var way = (place - last.MeshToWorld) * worldToClip;
        var (min, max) = (renderer.LocalBounds.Min, renderer.LocalBounds.Max);
        var (a, b) = (Pixels(min), Pixels(max));
        var (c, d) = (Pixels(min with { X = max.X }), Pixels(max with { X = min.X }));
        // What has only changed its distance may lie over something else now.
        return MathF.Max(MathF.Max(MathF.Max(a, b), MathF.Max(c, d)), float.Epsilon);

        float Pixels(Vector3 corner)
        {
            var moved = Vector4.Transform(new Vector4(corner, 1), way);
            return (new Vector2(moved.X, moved.Y) * frame.Size / 2).Length();
        }
    }

    private void FindChanges(DamagedArea damage, float leastMove)
    {
        var now = Changes.Latest;
        LargestMove = 0;
        for (var i = 0; i < count; i++)
        {
            ref var item = ref seen[i];
            ref var last = ref CollectionsMarshal.GetValueRefOrAddDefault(shown, item.Renderer, out var wasShown);
            if (last.Look != look)
            {
                var move = wasShown ? MoveSince(last, item.Renderer) : float.PositiveInfinity;
                LargestMove = MathF.Max(LargestMove, MathF.Abs(move - last.Moved));
                if (move > leastMove)
                {
                    if (wasShown) damage.Add(last.Place);
                    damage.Add(item.Place);
                    last = new Shown(item.Place, item.Distance, item.Renderer.MeshToWorld, look);
                }
                else
                {
                    last.Moved = move;
                    if (item.Renderer.PictureChangesSince(upToDate) is { } part)
                    {
                        LargestMove = float.PositiveInfinity;
                        damage.Add(PlaceOf(item.Renderer, last, part));
                    }
                }
                last.Look = look;
            }
            (item.Place, item.Distance) = (last.Place, last.Distance);
        }
        foreach (var (renderer, last) in shown)
        {
            if (last.Look == look) continue;
            damage.Add(last.Place);
            gone.Add(renderer);
        }
        foreach (var renderer in gone) shown.Remove(renderer);
        gone.Clear();
        upToDate = now;
    }
}
