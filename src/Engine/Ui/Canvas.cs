namespace Vuro.Engine;

/// <summary>
/// Holds a part of the interface. What lies below it is drawn in the order of the hierarchy: later objects over earlier ones,
/// children over their parents. With a camera of its own it also fills that camera's view.
/// </summary>
public sealed class Canvas : SwitchableComponent
{
    /// <summary>How many places in the drawing order each step of <see cref="SortingOrder"/> has room for.</summary>
    private const int PlacesPerOrder = 1000;

    private static readonly List<Canvas> Live = [];

    [Stored] private Camera? camera;

    /// <summary>Canvases of a higher order lie above others, wherever they are in the hierarchy.</summary>
    [Stored] public int SortingOrder { get; set; }

    /// <summary>Off, pointers pass through all that lies below it.</summary>
    [Stored] public bool TakesPointers { get; set; } = true;

    /// <summary>The camera that shows it: its own, that of a canvas around it, or the main one.</summary>
    public Camera? Camera
    {
        get => camera is { IsAlive: true } ? camera : Transform.Parent?.Object.GetComponentInParent<Canvas>()?.Camera ?? Camera.Main;
        set
        {
            camera = value;
            Fit();
        }
    }

    /// <summary>Pixels of the screen to a unit.</summary>
    public float ScaleFactor => Camera is { } shown ? shown.PixelRect.Height / (2 * shown.OrthographicSize) : 1;

    private protected override void TurnedOn()
    {
        Live.Add(this);
        Fit();
    }

    private protected override void TurnedOff() => Live.Remove(this);

    /// <summary>Brings the drawing order in line with the hierarchy; comes before anything is drawn or touched.</summary>
    internal static void OrderAll()
    {
        foreach (var canvas in Live)
        {
            canvas.Fit();
            var place = canvas.SortingOrder * PlacesPerOrder;
            Order(canvas.Transform, canvas, ref place);
        }
    }

    /// <summary>Things without a rectangle, such as the layers of a drawing, share the place of the rectangle they lie in.</summary>
    private static void Order(Transform transform, Canvas canvas, ref int place)
    {
        if (!transform.Object.IsActiveInHierarchy) return;
        var components = transform.Object.Components;
        for (var i = 0; i < components.Count; i++)
            switch (components[i])
            {
                case Canvas { Enabled: true } other when other != canvas: return;
                case RectTransform rect: rect.DrawingPlace = ++place; break;
            }
        for (var i = 0; i < components.Count; i++)
            if (components[i] is Renderer renderer)
                renderer.SortingOrder = place;
        var children = transform.Children;
        for (var i = 0; i < children.Count; i++) Order(children[i], canvas, ref place);
    }

    private void Fit()
    {
        if (camera is not { IsAlive: true, IsOrthographic: true } || GetComponent<RectTransform>() is not { } rect) return;
        var height = camera.OrthographicSize * 2;
        rect.SizeDelta = new Vector2(height * camera.Aspect, height);
    }
}
