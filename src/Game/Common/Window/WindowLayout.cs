namespace Game;

/// <summary>
/// Places things of the interface as the drawings' layout counts them: by their middle, in pixels of a window of 1280 x 720,
/// from the upper left corner of the parent.
/// </summary>
public static class WindowLayout
{
    /// <summary>A pixel of that window in units of the world.</summary>
    public const float Pixel = 1364f / 720;

    /// <summary>Drawings have two units for each of these pixels.</summary>
    private const float DrawingScale = Pixel / 2;

    /// <summary>Of the real window, for a unit of the world where a camera rests.</summary>
    public static float PixelsPerUnit => MathF.Min(Screen.Width / 1280f, Screen.Height / 720f) / Pixel;

    /// <summary>A sheet as large as that window, hung on one edge of a canvas that may be wider. It keeps clear of the device's cut-outs there.</summary>
    /// <param name="side">0 is the left edge, 0.5 the middle, 1 the right edge.</param>
    public static RectTransform AddSheet(string name, Transform canvas, float side)
    {
        var sheet = Add(name, canvas, 0, 0, 1280, 720);
        sheet.AnchorMin = sheet.AnchorMax = sheet.Pivot = new Vector2(side, 0.5f);
        var cutOut = side switch { 0 => CutOff(canvas).Left, 1 => -CutOff(canvas).Right, _ => 0 };
        sheet.AnchoredPosition = new Vector2(cutOut / canvas.Object.GetComponentInParent<Canvas>()!.ScaleFactor, 0);
        return sheet;
    }

    /// <summary>How far the window goes on above and below a sheet. Where the device cuts something off the sheet itself, that is below 0.</summary>
    public static (float Above, float Below) RoomAround(Transform sheet)
    {
        var (room, cutOff, pixel) = ((HeightOfWindow(sheet) - 720) / 2, CutOff(sheet), sheet.Object.GetComponentInParent<Canvas>()!.ScaleFactor * Pixel);
        return (room - cutOff.Above / pixel, room - cutOff.Below / pixel);
    }

    /// <summary>From edge to edge, as a sheet counts.</summary>
    public static float HeightOfWindow(Transform sheet)
    {
        var camera = sheet.Object.GetComponentInParent<Canvas>()!.Camera!;
        return 2 * camera.OrthographicSize * (IsLying(sheet) ? camera.Aspect : 1) / Pixel;
    }

    /// <summary>Adds a layer for sheets, as large as the canvas or layer below it.</summary>
    /// <param name="isTurned">
    /// It lies on its side, for a window that is higher than wide: what hangs on its right edge is seen along the window's lower one,
    /// with its upper end at the left. On a layer that lies it stands again.
    /// </param>
    public static Transform AddLayer(string name, Transform canvas, bool isTurned = false)
    {
        var layer = new SceneObject(name, canvas) { Layer = canvas.Object.Layer }.AddComponent<RectTransform>();
        var size = canvas.GetComponent<RectTransform>()!.Size;
        layer.Size = isTurned ? new Vector2(size.Y, size.X) : size;
        if (isTurned) Turn(layer.Transform);
        return layer.Transform;
    }

    public static bool IsLying(Transform place) => place.TransformVector(Vector3.UnitX) is var right && MathF.Abs(right.Y) > MathF.Abs(right.X);

    /// <summary>Lets a drawing stand upright on a canvas that lies.</summary>
    public static void Stand(Transform drawing)
    {
        if (IsLying(drawing)) Turn(drawing);
    }

    /// <summary>Across the diagonal, so that a second turn undoes the first one.</summary>
    private static void Turn(Transform target) => (target.LocalEulerAngles, target.LocalScale) = (new Vector3(0, 0, -90), new Vector3(1, -1, 1));

    /// <summary>Pixels of the window that the device cuts off, as a canvas or a sheet on it counts its sides.</summary>
    private static (float Left, float Right, float Above, float Below) CutOff(Transform place)
    {
        var safe = Screen.SafeArea;
        var (left, right, above, below) = (safe.XMin, Screen.Width - safe.XMax, Screen.Height - safe.YMax, safe.YMin);
        return IsLying(place) ? (above, below, left, right) : (left, right, above, below);
    }

    public static RectTransform Add(string name, Transform parent, float x, float y, float width, float height)
    {
        var rect = new SceneObject(name, parent) { Layer = parent.Object.Layer }.AddComponent<RectTransform>();
        rect.AnchorMin = rect.AnchorMax = new Vector2(0, 1);
        rect.Size = new Vector2(width, height) * Pixel;
        rect.AnchoredPosition = new Vector2(x, -y) * Pixel;
        return rect;
    }

    /// <param name="drawing">A file in the interface's folder.</param>
    /// <param name="part">Only this group of it.</param>
    public static Picture AddPicture(string name, Transform parent, string drawing, float x, float y, float scale = 1, string? part = null)
    {
        var picture = Add(name, parent, x, y, 0, 0).Object.AddComponent<Picture>();
        picture.Art = Load(drawing);
        picture.Part = part;
        picture.TakesPointers = false;
        picture.SetNativeSize(DrawingScale * scale);
        return picture;
    }

    /// <summary>As <see cref="AddPicture"/>, but with an object for each part, so that clips can move it.</summary>
    public static SceneObject AddParts(string name, Transform parent, string drawing, float x, float y, float scale = 1)
    {
        var parts = Load(drawing).Build(name, Add(name, parent, x, y, 0, 0).Transform);
        parts.Transform.LocalScale = new Vector3(DrawingScale * scale, DrawingScale * scale, 1);
        foreach (var part in parts.GetComponentsInChildren<Transform>(includeInactive: true)) part.Object.Layer = parent.Object.Layer;
        return parts;
    }

    /// <summary>Puts a drawing into the world, where the resting main camera shows that place of the window.</summary>
    /// <param name="depth">Greater is farther away.</param>
    public static SceneObject Build(string name, Transform parent, string drawing, float x, float y, float depth, float scale = 1)
    {
        var target = Load(drawing).Build(name, parent);
        target.Transform.Position = ToWorld(x, y, depth);
        target.Transform.LocalScale = new Vector3(DrawingScale * scale, DrawingScale * scale, 1);
        return target;
    }

    public static Vector3 ToWorld(float x, float y, float depth) => new((x - 640) * Pixel, (360 - y) * Pixel, depth);

    /// <exception cref="ArgumentException">There is no such drawing.</exception>
    public static VectorPicture Load(string drawing) =>
        Resources.Load<VectorPicture>("Art/interface/" + drawing) ?? throw new ArgumentException($"There is no drawing '{drawing}' in the interface.");
}
