namespace Vuro.Engine;

/// <summary>Where the screen's picture lies in the window, in pixels from the lower left: as large as its shape allows, in the middle.</summary>
internal readonly record struct PicturePlace(int Left, int Bottom, int Width, int Height, bool FillsWindow)
{
    public static PicturePlace In(int windowWidth, int windowHeight)
    {
        var scale = Math.Min((double)windowWidth / Screen.Width, (double)windowHeight / Screen.Height);
        var (width, height) = (Math.Max(1, (int)Math.Round(Screen.Width * scale)), Math.Max(1, (int)Math.Round(Screen.Height * scale)));
        return new((windowWidth - width) / 2, (windowHeight - height) / 2, width, height, (width, height) == (windowWidth, windowHeight));
    }

    /// <summary>From a pixel of the window to the place of the screen that it shows, both from the lower left.</summary>
    public Vector2 ToScreen(Vector2 pixel) =>
        (pixel - new Vector2(Left, Bottom)) * new Vector2(Screen.Width, Screen.Height) / new Vector2(Width, Height);
}
