namespace Vuro.ToolKit.LegacyInput;

/// <summary>Something that keys can select and press.</summary>
public sealed class InputMTButton : Behaviour
{
    /// <summary>A key, or a direction such as "Horizontal:Left", that presses this button wherever the selection is.</summary>
    public string ButtonName = "";

    public bool Selectable = true;

    /// <summary>The menu's key presses it while it is selected.</summary>
    public bool ReactToDefault = true;

    /// <summary>Being selected is enough to press it.</summary>
    public bool ReactToSelection;

    /// <summary>Shows the button; none is the main camera.</summary>
    public Camera? OwnerCamera;

    /// <summary>What is measured; none is the button's own object.</summary>
    public SceneObject? BoundsObject;

    /// <summary>If there are any, the only ones that can be reached from here, or reach this one, along that axis.</summary>
    public List<SceneObject> HorizontalConnections = [], VerticalConnections = [];

    /// <summary>Fixed neighbours.</summary>
    public SceneObject? TransitionLeft, TransitionRight, TransitionUp, TransitionDown;

    /// <summary>On the screen, in pixels, as last measured.</summary>
    public Bounds bounds { get; private set; }

    /// <summary>Whether there was anything to measure.</summary>
    public bool bounds_initialized { get; private set; }

    public InputMTMenu? Menu => GetComponentInParent<InputMTMenu>();

    /// <summary>Whether the selection may pass between this button and another along one of the axes.</summary>
    public bool CanConnect(SceneObject? other, bool canGoX, bool canGoY) =>
        !other.IsAlive() || canGoX && Admits(HorizontalConnections, other) || canGoY && Admits(VerticalConnections, other);

    public SceneObject? GetTransition(int moveX, int moveY) =>
        moveX < 0 ? TransitionLeft : moveX > 0 ? TransitionRight : moveY < 0 ? TransitionDown : moveY > 0 ? TransitionUp : null;

    /// <summary>Measures the button and adds it to the whole.</summary>
    public void UpdateBounds(ref Bounds total, ref bool isInitialized)
    {
        if (CalcBounds()) UpdateBounds(ref total, ref isInitialized, bounds);
    }

    public bool CalcBounds()
    {
        var isFound = false;
        var found = ProjectBounds(new Bounds(Transform.Position, default), OwnerCamera);
        CalculateBounds((BoundsObject.IsAlive() ? BoundsObject : Object).Transform, ref found, ref isFound, OwnerCamera);
        bounds = found;
        return bounds_initialized = isFound;
    }

    /// <summary>Where an object is on the main camera's screen.</summary>
    public static Bounds CalcBounds(SceneObject? target)
    {
        if (!target.IsAlive()) return default;
        var isFound = false;
        var found = ProjectBounds(new Bounds(target.Transform.Position, default));
        CalculateBounds(target.Transform, ref found, ref isFound);
        return found;
    }

    /// <summary>From the world to the screen; unchanged without a camera.</summary>
    public static Bounds ProjectBounds(Bounds bounds, Camera? camera = null)
    {
        if ((camera.IsAlive() ? camera : Camera.Main) is not { } viewer) return bounds;
        var projected = new Bounds(viewer.WorldToScreen(bounds.Min), default);
        for (var corner = 1; corner < 8; corner++)
        {
            var side = new Vector3(corner & 1, corner >> 1 & 1, corner >> 2);
            projected.Encapsulate(viewer.WorldToScreen(bounds.Min + bounds.Size * side));
        }
        return projected;
    }

    /// <summary>Adds to a box on the screen all that is shown of an object and what lies below it.</summary>
    /// <param name="isInitialized">Whether the box holds anything yet; else the first part takes its place.</param>
    public static void CalculateBounds(Transform parent, ref Bounds bounds, ref bool isInitialized, Camera? camera = null)
    {
        if (!parent.Object.IsActive) return;
        if (parent.GetComponent<Renderer>() is { Enabled: true } renderer)
            UpdateBounds(ref bounds, ref isInitialized, ProjectBounds(renderer.Bounds, camera));
        foreach (var child in parent.Children) CalculateBounds(child, ref bounds, ref isInitialized, camera);
    }

    /// <summary>Grows a box by a point, or begins it there.</summary>
    public static void UpdateBounds(ref Bounds whole, ref bool isInitialized, Vector3 point) =>
        UpdateBounds(ref whole, ref isInitialized, new Bounds(point, default));

    /// <summary>Grows a box by another one, or begins with that.</summary>
    public static void UpdateBounds(ref Bounds whole, ref bool isInitialized, Bounds part)
    {
        if (isInitialized) whole.Encapsulate(part); else whole = part;
        isInitialized = true;
    }

    private static bool Admits(List<SceneObject> connections, SceneObject other) => connections.Count == 0 || connections.Contains(other);
}
