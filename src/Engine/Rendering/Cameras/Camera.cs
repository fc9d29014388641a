namespace Vuro.Engine;

/// <summary>What a camera wipes away before it draws.</summary>
public enum CameraClear
{
    /// <summary>Everything, to its background colour.</summary>
    Color,

    /// <summary>Nothing that can be seen: it draws over the cameras before it.</summary>
    Depth,

    Nothing,
}

/// <summary>
/// Shows the scene from its object's place, looking along +z, on the screen or in a texture. Cameras draw in the order of
/// their depth. Points of the screen and the viewport count from the lower left; their z is the distance along the view.
/// </summary>
public sealed class Camera : SwitchableComponent
{
    public const string MainTag = "MainCamera";

    internal static readonly List<Camera> Live = [];

    [Stored] private float depth, size = 5, fieldOfView = 60, near = 0.3f, far = 1000;
    [Stored] private bool isOrthographic = true;
    [Stored] private int cullingMask = -1;
    [Stored] private CameraClear clear;
    [Stored] private Color background;
    [Stored] private Rect viewport = Rect.Unit;
    [Stored] private RenderTexture? target;

    /// <summary>The first enabled camera whose object has the tag "MainCamera".</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in Live)
                if (camera.Object.Tag == MainTag)
                    return camera;
            return null;
        }
    }

    /// <summary>The enabled cameras in the order in which they draw.</summary>
    public static IReadOnlyList<Camera> All => Live;

    /// <summary>The camera that is drawing right now.</summary>
    public static Camera? Current { get; internal set; }

    internal CameraView View => view ??= new CameraView(this);
    private CameraView? view;

    public float Depth
    {
        get => depth;
        set
        {
            if (depth == value) return;
            depth = value;
            MarkChanged();
            if (!IsOn) return;
            Live.Remove(this);
            Insert();
        }
    }

    /// <summary>Without perspective.</summary>
    public bool IsOrthographic { get => isOrthographic; set => Change(ref isOrthographic, value); }

    /// <summary>Half the height of what is seen, in units of the world.</summary>
    public float OrthographicSize { get => size; set => Change(ref size, value); }

    /// <summary>The angle from the lower to the upper edge in degrees, with perspective.</summary>
    public float FieldOfView { get => fieldOfView; set => Change(ref fieldOfView, value); }

    /// <summary>What is nearer is not seen.</summary>
    public float Near { get => near; set => Change(ref near, value); }

    /// <summary>What is farther is not seen.</summary>
    public float Far { get => far; set => Change(ref far, value); }

    /// <summary>A bit for each layer that it sees.</summary>
    public int CullingMask { get => cullingMask; set => Change(ref cullingMask, value); }

    public CameraClear Clear { get => clear; set => Change(ref clear, value); }
    public Color Background { get => background; set => Change(ref background, value); }

    /// <summary>The part of its target that it fills, in 0..1. A part without height or width shows nothing.</summary>
    public Rect Viewport { get => viewport; set => Change(ref viewport, value); }

    /// <summary>None is the screen.</summary>
    public RenderTexture? TargetTexture { get => target is { IsAlive: true } ? target : null; set => Change(ref target, value); }

    /// <summary>The part that it fills in pixels of its target.</summary>
    public Rect PixelRect
    {
        get
        {
            var (width, height) = TargetSize;
            return new Rect(viewport.X * width, viewport.Y * height, viewport.Width * width, viewport.Height * height);
        }
        set
        {
            var (width, height) = TargetSize;
            Viewport = new Rect(value.X / width, value.Y / height, value.Width / width, value.Height / height);
        }
    }

    public int PixelWidth => (int)MathF.Round(PixelRect.Width);
    public int PixelHeight => (int)MathF.Round(PixelRect.Height);

    /// <summary>
    /// How many pixels really lie along one of those above: more than 1 where the window has grown since the scene was built.
    /// Whatever is painted by the pixel must be so much finer. Never less, since a window that shrank may grow again.
    /// </summary>
    public float Magnification => TargetTexture != null ? 1 : MathF.Max(1, (float)Screen.PictureSize.Height / Screen.Height);

    /// <summary>Width by height of the part that it fills.</summary>
    public float Aspect => PixelRect is { Width: > 0, Height: > 0 } r ? r.Width / r.Height : 1;

    /// <summary>Grows with every change of the camera itself; its place has the transform's.</summary>
    internal long Version { get; private set; } = Changes.Next();

    private (int Width, int Height) TargetSize =>
        TargetTexture is { } texture ? (texture.Width, texture.Height) : (Screen.Width, Screen.Height);

    public Vector3 ViewportToWorld(Vector3 point)
    {
        var half = HalfHeight(point.Z);
        var seen = new Vector3((point.X * 2 - 1) * half * Aspect, (point.Y * 2 - 1) * half, point.Z);
        return Transform.Position + Vector3.Transform(seen, Transform.Rotation);
    }

    public Vector3 WorldToViewport(Vector3 point)
    {
        var seen = Vector3.Transform(point - Transform.Position, Quaternion.Conjugate(Transform.Rotation));
        var half = HalfHeight(seen.Z);
        return new Vector3(seen.X / (half * Aspect) / 2 + 0.5f, seen.Y / half / 2 + 0.5f, seen.Z);
    }

    public Vector3 ScreenToWorld(Vector3 point) => ViewportToWorld(ScreenToViewport(point));

    public Vector3 WorldToScreen(Vector3 point)
    {
        var (part, rect) = (WorldToViewport(point), PixelRect);
        return new Vector3(rect.X + part.X * rect.Width, rect.Y + part.Y * rect.Height, part.Z);
    }

    public Vector3 ScreenToViewport(Vector3 point)
    {
        var rect = PixelRect;
        return new Vector3((point.X - rect.X) / rect.Width, (point.Y - rect.Y) / rect.Height, point.Z);
    }

    /// <summary>From the nearest plane that the camera sees through a point of the screen.</summary>
    public Ray ScreenToRay(Vector2 point) => ViewportToRay(ScreenToViewport(new Vector3(point, 0)));

    public Ray ViewportToRay(Vector3 point)
    {
        var start = ViewportToWorld(new Vector3(point.X, point.Y, near));
        return new Ray(start, isOrthographic ? Transform.Forward : start - Transform.Position);
    }

    /// <summary>From the world to -1..1 in each direction, for row vectors.</summary>
    public Matrix4x4 WorldToClip
    {
        get
        {
            var view = Matrix4x4.CreateTranslation(-Transform.Position) *
                Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Transform.Rotation));
            var projection = Matrix4x4.Identity;
            var (half, range) = (HalfHeight(1), far - near);
            projection.M11 = 1 / (half * Aspect);
            projection.M22 = 1 / half;
            projection.M33 = isOrthographic ? 2 / range : (far + near) / range;
            projection.M43 = isOrthographic ? -(far + near) / range : -2 * far * near / range;
            if (!isOrthographic) (projection.M34, projection.M44) = (1, 0);
            return view * projection;
        }
    }

    /// <summary>Draws at once, whether it is enabled or not.</summary>
    public void Render() => CameraDrawing.Draw(this);

    private float HalfHeight(float distance) =>
        isOrthographic ? size : distance * MathF.Tan(fieldOfView * MathF.PI / 360);

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkChanged();
    }

    private void MarkChanged() => Version = Changes.Next();

    private protected override void TurnedOn()
    {
        Insert();
        MarkChanged();
    }

    private protected override void TurnedOff() => Live.Remove(this);

    // Among equal depths the one that came first draws first.
    private void Insert()
    {
        var index = Live.Count;
        while (index > 0 && Live[index - 1].depth > depth) index--;
        Live.Insert(index, this);
    }
}
