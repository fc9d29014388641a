namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>Shows a rectangle of the world as large as the widgets at the screen's edges leave room for it.</summary>
public sealed class SpriteGUICamFitter : Behaviour
{
    /// <summary>The widgets along the edges; each may be missing.</summary>
    public SpriteGUIWidget? AnchorUp, AnchorDown, AnchorLeft, AnchorRight;

    /// <summary>In half sizes of the widget: 1 is its edge, 0 its middle.</summary>
    public float MarginUp = 1, MarginDown = 1, MarginLeft = 1, MarginRight = 1;

    /// <summary>The widgets' own camera.</summary>
    public Camera? GUI_Camera;

    public Rect TargetRect;

    /// <summary>A smaller change, as a share of the picture, comes from rounding and would only have everything drawn again.</summary>
    private const float Nothing = 1e-5f;

    private Camera? ownCamera;

    public void FitCam()
    {
        if (!ownCamera.IsAlive() || !GUI_Camera.IsAlive() || !(TargetRect.Size.Y > 0)) return;
        var screen = ownCamera.Viewport;
        var (left, bottom, right, top) = (screen.XMin, screen.YMin, screen.XMax, screen.YMax);
        if (AnchorUp.IsAlive()) top = MathF.Min(top, CalcBorderPos(AnchorUp, -MarginUp).Y);
        if (AnchorDown.IsAlive()) bottom = MathF.Max(bottom, CalcBorderPos(AnchorDown, MarginDown).Y);
        if (AnchorRight.IsAlive()) right = MathF.Min(right, CalcBorderPos(AnchorRight, -MarginRight).X);
        if (AnchorLeft.IsAlive()) left = MathF.Max(left, CalcBorderPos(AnchorLeft, MarginLeft).X);
        var free = Rect.FromMinMax(left, bottom, right, top);
        if (free.Size is not { X: > 0, Y: > 0 }) return;

        var target = ProjectBounds(TargetRect.ToBounds(0, 0), Matrix4x4.Identity, ownCamera).ToRect();
        var low = WorldAt(new Vector2(screen.Center.X, screen.YMin));
        var high = WorldAt(new Vector2(screen.Center.X, screen.YMax));
        var (middle, size) = ((low + high) / 2, Vector3.Distance(low, high) / 2);
        if (Vector3.Distance(middle, ownCamera.Transform.Position) + MathF.Abs(size - ownCamera.OrthographicSize) < size * Nothing) return;
        ownCamera.Transform.Position = middle;
        ownCamera.OrthographicSize = size;

        // What lies there once the target fills the free area.
        Vector3 WorldAt(Vector2 place)
        {
            var there = target.Min + (place - free.Min) / free.Size * target.Size;
            return Proj(there.X, there.Y);
        }
    }

    /// <summary>A place beside a widget's middle on its camera's picture, in 0..1.</summary>
    public Vector3 CalcBorderPos(SpriteGUIWidget widget, float margin)
    {
        var box = ProjectBounds(widget.GetBounds(), widget.Transform.LocalToWorld, GUI_Camera!);
        return box.Center + box.Extents * margin;
    }

    /// <summary>The box around a moved box on a camera's picture, in 0..1.</summary>
    public static Bounds ProjectBounds(Bounds box, Matrix4x4 matrix, Camera camera)
    {
        var seen = new Bounds(Project(0), default);
        for (var corner = 1; corner < 8; corner++) seen.Encapsulate(Project(corner));
        return seen;

        Vector3 Project(int corner) =>
            camera.WorldToViewport(Vector3.Transform(box.GetVertex(corner & 1, corner & 2, corner & 4), matrix));
    }

    public Vector3 Proj(float x, float y) => ownCamera!.ViewportToWorld(new Vector3(x, y, 0));

    protected override void Start() => ownCamera = GetComponent<Camera>();

    protected override void OnCameraBegin() => FitCam();
}
