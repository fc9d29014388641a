using Vuro.ToolKit.Core.Engine.Threading.Routines;

namespace Vuro.ToolKit.Legacy;

/// <summary>Pins its object to an edge of the screen, or beside another object, each shape of screen with its own offset.</summary>
public sealed class AnchorWidget : Behaviour
{
    public enum AnchorType
    {
        None, TopLeft, TopMidle, TopRight, BottomLeft, BottomMidle, BottomRight, Center, LeftMidle, RightMidle,
        RelativeLeft, RelativeRight, RelativeBottom, RelativeTop,
    }

    /// <summary>Frames to wait until everything has its size.</summary>
    public int waitFrameToResize = 1;

    /// <summary>What the relative anchors lie beside; it needs an anchor of its own.</summary>
    public SceneObject? relativeWidget;

    /// <summary>Gives the size; none is this object.</summary>
    public SceneObject? rendererWidget;

    public AnchorType anchor = AnchorType.TopRight;
    public bool applyScaleCoef;

    [Stored] private SerializableDictionaryBase<QuentaAppAspectRatio, Vector3>? _offset, _scaleCoef;
    private Camera? _workCamera;
    private bool __isResize;

    // Anchored twice, it must come out as if once.
    private Vector3 ownPosition, ownScale;

    /// <summary>Added to the local position.</summary>
    public SerializableDictionaryBase<QuentaAppAspectRatio, Vector3> offset => WithDefault(ref _offset, Vector3.Zero);

    /// <summary>Multiplies the local scale.</summary>
    public SerializableDictionaryBase<QuentaAppAspectRatio, Vector3> scaleCoef => WithDefault(ref _scaleCoef, Vector3.One);

    public Camera? WorkCamera { get => _workCamera.IsAlive() ? _workCamera : _workCamera = Camera.Main; set => _workCamera = value; }

    /// <summary>Anchors now, unless that has happened.</summary>
    public void ResizeWidget()
    {
        if (!__isResize) Resize();
    }

    protected override void Start()
    {
        rendererWidget ??= Object;
        // The object may be asleep by then.
        RoutineHelper.StartRoutine(RoutineHelper.WaitThenCallback(waitFrameToResize, Resize));
    }

    private void Resize()
    {
        if (!IsAlive || WorkCamera is not { } camera) return;
        if (!__isResize) (ownPosition, ownScale) = (Transform.LocalPosition, Transform.LocalScale);
        __isResize = true;
        (Transform.LocalPosition, Transform.LocalScale) = (ownPosition, ownScale);
        var aspect = ScreenUtilities.GetAspectRatio(camera);
        if ((rendererWidget ?? Object).GetComponent<Renderer>() is { } renderer && PlaceFor(renderer.Bounds.Size, camera) is { } place)
            Transform.Position = Transform.Position with { X = place.X, Y = place.Y };
        Transform.LocalPosition += For(offset, aspect);
        if (applyScaleCoef) Transform.LocalScale = ownScale * For(scaleCoef, aspect);
    }

    /// <summary>None leaves the object where it is.</summary>
    private Vector2? PlaceFor(Vector3 size, Camera camera)
    {
        var half = new Vector2(size.X, size.Y) / 2;
        return anchor switch
        {
            AnchorType.None => null,
            AnchorType.TopLeft => At(0, 1),
            AnchorType.TopMidle => At(0.5f, 1),
            AnchorType.TopRight => At(1, 1),
            AnchorType.BottomLeft => At(0, 0),
            AnchorType.BottomMidle => At(0.5f, 0),
            AnchorType.BottomRight => At(1, 0),
            AnchorType.Center => At(0.5f, 0.5f),
            AnchorType.LeftMidle => At(0, 0.5f),
            AnchorType.RightMidle => At(1, 0.5f),
            AnchorType.RelativeLeft => Beside(1, 0),
            AnchorType.RelativeRight => Beside(-1, 0),
            AnchorType.RelativeBottom => Beside(0, -1),
            _ => Beside(0, 1),
        };

        // Inside the screen, at a share of its width and height.
        Vector2 At(float x, float y)
        {
            var point = camera.ScreenToWorld(new Vector3(Screen.Width * x, Screen.Height * y, 0));
            return new Vector2(point.X, point.Y) + half * new Vector2(1 - 2 * x, 1 - 2 * y);
        }

        Vector2? Beside(int x, int y)
        {
            if (!relativeWidget.IsAlive() || relativeWidget.GetComponent<AnchorWidget>() is not { } other) return null;
            other.ResizeWidget();
            if ((other.rendererWidget ?? other.Object).GetComponent<Renderer>() is not { } renderer) return null;
            var (center, room) = (relativeWidget.Transform.Position, renderer.Bounds.Size);
            return new Vector2(center.X, center.Y) + (new Vector2(room.X, room.Y) / 2 + half) * new Vector2(x, y);
        }
    }

    private static Vector3 For(SerializableDictionaryBase<QuentaAppAspectRatio, Vector3> table, QuentaAppAspectRatio aspect) =>
        table.TryGetValue(aspect, out var own) ? own : table[QuentaAppAspectRatio.AspectOthers];

    private static SerializableDictionaryBase<QuentaAppAspectRatio, Vector3> WithDefault(ref SerializableDictionaryBase<QuentaAppAspectRatio, Vector3>? table, Vector3 usual)
    {
        table ??= [];
        table.TryAdd(QuentaAppAspectRatio.AspectOthers, usual);
        return table;
    }
}
