namespace Game;

/// <summary>
/// What of the home screen a window shows, in pixels of <see cref="WindowLayout"/>. It always stands on the strip at the
/// window's lower edge. A higher window shows it larger, up to where its sides would be cut off; in one that is higher than
/// wide the notes hang above the easel, so that it can become larger still.
/// </summary>
public sealed class HomeFrame
{
    private const float
        WidthOfAll = 1090, HeightOfAll = 720,
        UprightWidth = 780, UprightHeight = 940;

    /// <param name="camera">One of <see cref="GameCameras"/>, as it rests.</param>
    public HomeFrame(Camera camera)
    {
        var (width, height) = (2 * camera.OrthographicSize * camera.Aspect / WindowLayout.Pixel, 2 * camera.OrthographicSize / WindowLayout.Pixel);
        IsUpright = height > width;
        Scale = MathF.Max(1, IsUpright ? MathF.Min(width / UprightWidth, height / UprightHeight) : MathF.Min(width / WidthOfAll, height / HeightOfAll));
        Size = new Vector2(width, height) / Scale;
    }

    public bool IsUpright { get; }

    /// <summary>How much larger than in a wide window.</summary>
    public float Scale { get; }

    /// <summary>What is seen; the lower edge is that of the layout.</summary>
    public Vector2 Size { get; }

    /// <summary>How much of a narrow window is left above the notes.</summary>
    public float Spare => IsUpright ? Size.Y - UprightHeight : 0;

    /// <summary>Adds a sheet of <see cref="WindowLayout"/> that stands in the middle of the window's lower edge.</summary>
    public RectTransform AddSheet(string name, Transform canvas, float scale)
    {
        var sheet = WindowLayout.AddSheet(name, canvas, 0.5f);
        sheet.Transform.LocalScale = new Vector3(scale, scale, 1);
        sheet.AnchoredPosition = new Vector2(0, 360 * scale - Size.Y * Scale / 2) * WindowLayout.Pixel;
        return sheet;
    }

    /// <summary>Points the camera at it.</summary>
    public void Show(Camera camera)
    {
        camera.OrthographicSize /= Scale;
        camera.Transform.Position += new Vector3(0, (Size.Y - 720) / 2 * WindowLayout.Pixel, 0);
    }
}
