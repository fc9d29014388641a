namespace Game.Tests;

/// <summary>What a child does with the window. Places are those of one of 1280 x 720, from the upper left.</summary>
public static class Child
{
    public static Vector2 OnScreen(Vector2 place) => new(place.X / 1280 * Screen.Width, (1 - place.Y / 720) * Screen.Height);

    public static Vector2 InWindow(Vector3 screenPoint) => new(screenPoint.X / Screen.Width * 1280, (1 - screenPoint.Y / Screen.Height) * 720);

    /// <summary>Where a tool stands in its column, which all share.</summary>
    public static Vector2 Tool(ChooseModePresenter.Mode mode)
    {
        var height = 705f / Math.Max(6, DrawingTool.All.Length);
        return new Vector2(1220, 7 + height * (Array.FindIndex(DrawingTool.All, t => t.Mode == mode) + 0.5f));
    }

    public static void Press(Vector2 place, bool isDown)
    {
        Input.Feed(InputEvent.MouseButton(0, isDown, OnScreen(place)));
        GameLoop.Frame(1 / 60f);
    }

    public static void Tap(Vector2 place)
    {
        Input.Feed(InputEvent.MouseMove(OnScreen(place)));
        GameLoop.Frame(1 / 60f);
        Press(place, true);
        Press(place, false);
    }
}
