namespace Game;

/// <summary>What a resized window has beside the picture goes on with the page, and gets as dark as that behind a menu.</summary>
public static class WindowSurround
{
    static WindowSurround() => StaticState.OnReset(static () => (Page, Shade) = (Color.White, 0));

    public static Color Page
    {
        get;
        set
        {
            field = value;
            Show();
        }
    } = Color.White;

    /// <summary>How much of the ink lies over it.</summary>
    public static float Shade
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    private static void Show() => Screen.Surround = Color.Lerp(Page, GameColors.Ink, Shade);
}
