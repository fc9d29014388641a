using Vuro.ToolKit.LegacyInput;
using Vuro.ToolKit.Utilities.Gui.UI;

namespace Game;

/// <summary>
/// Lets the arrow keys and Return reach all buttons below its object. A frame shows which one is selected, from the first arrow
/// key until a hand comes back to the screen.
/// </summary>
public sealed class KeyboardSelection : Behaviour
{
    private const float Margin = 12, Thickness = 8, Depth = -300;

    /// <summary>Above everything else in the interface.</summary>
    private const int FrameOrder = 30000;

    [Stored] private InputMTMenu menu = null!;
    [Stored] private RoundRectMesh frame = null!;
    private Vector2 place;

    /// <param name="first">Selected by the first key.</param>
    /// <param name="layer">Of the interface.</param>
    public static void Add(SceneObject root, SceneObject first, int layer)
    {
        var keys = root.AddComponent<KeyboardSelection>();
        keys.menu = root.AddComponent<InputMTMenu>();
        (keys.menu.FistItem, keys.menu.EmulateMouse, keys.menu.AngleLimit) = (first, true, 60);
        foreach (var collider in root.GetComponentsInChildren<Collider2D>(includeInactive: true))
            collider.Object.AddComponent<InputMTButton>();

        var frame = keys.frame = new SceneObject("Selection", root.Transform) { Layer = layer }.AddComponent<RoundRectMesh>();
        frame.Object.SetActive(false);
        frame.Object.AddComponent<MeshRenderer>().SortingOrder = FrameOrder;
        frame.raycastTarget = false;
        frame.roundRect = new RoundRect
        {
            borderRadius = 36, borderSize = Thickness, borderColor = new Color(0.31f, 0.62f, 0.95f),
            gradientColor0 = Color.Clear, gradientColor1 = Color.Clear, shadowColor = Color.Clear,
        };
    }

    protected override void LateUpdate()
    {
        // Whatever is shown over the screen has the keys to itself.
        menu.Enabled = AppState.instance is not { uiViewMode: not 0 };
        if (menu.Selected is { } selected && !CanBePressed(selected)) menu.Selected = FindAt(place);
        var isShown = menu.Enabled && menu.Selected != null && !Input.IsPointerDown && (frame.Object.IsActive || IsArrowHeld);
        if (isShown) Surround(menu.Selected!.GetComponent<Collider2D>()!.Bounds);
        frame.Object.SetActive(isShown);
    }

    private static bool IsArrowHeld => Input.Axis("Horizontal") != 0 || Input.Axis("Vertical") != 0;

    private static bool CanBePressed(SceneObject target) =>
        target is { IsAlive: true, IsActiveInHierarchy: true } && target.GetComponent<InputMTButton>() != null && target.GetComponent<Collider2D>() is { Enabled: true };

    /// <summary>A switch is two buttons in one place.</summary>
    private SceneObject? FindAt(Vector2 point) =>
        Object.GetComponentsInChildren<InputMTButton>().Find(b => CanBePressed(b.Object) && b.GetComponent<Collider2D>()!.Contains(point))?.Object;

    private void Surround(Bounds button)
    {
        place = new Vector2(button.Center.X, button.Center.Y);
        frame.Transform.Position = new Vector3(place, Depth);
        frame.size = new Vector2(button.Size.X, button.Size.Y) + new Vector2(2 * Margin);
    }
}
