using System.Numerics;

namespace Vuro.ToolKit.DebugConsole;

/// <summary>Shows the console over the upper part of the running game, whatever scene that is in.</summary>
public sealed class ConsoleWindow : Behaviour
{
    private const float Share = 0.62f, LinesOnScreen = 52, SmallestLetters = 13;

    private ConsolePainter? painter;
    private Texture2D? texture;
    private Picture picture = null!;
    private Camera view = null!;
    private (int Console, int Log) shownEdition;

    [Inject] private readonly DeveloperConsole console = null!;

    /// <summary>In units of the screen.</summary>
    private static float Height => MathF.Round(Screen.Height * Share);

    /// <summary>Puts it into the program, closed.</summary>
    public static ConsoleWindow Add()
    {
        var target = new SceneObject("Developer console");
        target.SurviveSceneLoads();
        return target.AddComponent<ConsoleWindow>();
    }

    /// <summary>Whether a point of the screen, from its lower left, lies on the open console.</summary>
    public bool Covers(Vector2 point) => console.IsOpen && point.Y >= Screen.Height - Height;

    /// <summary>Does what a click there means.</summary>
    public void Click(Vector2 point)
    {
        if (painter == null) return;
        var scale = painter.Height / Height;
        if (painter.RowAt(point.X * scale, (Screen.Height - point.Y) * scale) is not { } row) return;
        painter.FollowsSelection = false;
        console.Choose(row);
    }

    /// <param name="lines">Positive ones go up.</param>
    public void Scroll(int lines)
    {
        if (painter == null) return;
        painter.FollowsSelection = false;
        painter.FirstLine -= lines;
        shownEdition = default;
    }

    public void FollowSelection() => painter?.FollowsSelection = true;

    protected override void Wake()
    {
        view = OverlayCamera.AddTo(Object, 2000);
        view.Enabled = false;
        var shown = new SceneObject("Picture", Transform) { Layer = OverlayCamera.Layer };
        shown.AddComponent<RectTransform>();
        picture = shown.AddComponent<Picture>();
        picture.TakesPointers = false;
    }

    protected override void LateUpdate()
    {
        view.Enabled = console.IsOpen;
        if (!console.IsOpen) return;
        Fit();
        if (shownEdition == (console.Edition, console.Log.Edition)) return;
        shownEdition = (console.Edition, console.Log.Edition);
        painter!.Paint(console);
        painter.Picture.CopyTo(texture!);
    }

    protected override void OnDestroy()
    {
        painter?.Dispose();
        Destroy(texture);
    }

    /// <summary>One pixel of the text is one of the window, whatever size that has.</summary>
    private void Fit()
    {
        var scale = (float)Screen.PictureSize.Height / Screen.Height;
        var (width, height) = (Screen.PictureSize.Width, (int)MathF.Round(Height * scale));
        if (painter != null && (painter.Width, painter.Height) == (width, height)) return;
        painter?.Dispose();
        painter = new ConsolePainter(width, height, MathF.Max(MathF.Round(Screen.PictureSize.Height / LinesOnScreen), SmallestLetters));
        Destroy(texture);
        picture.Texture = texture = new Texture2D(width, height);
        shownEdition = default;

        view.OrthographicSize = Screen.Height / 2f;
        picture.RectTransform.SizeDelta = new Vector2(Screen.Width, Height);
        picture.Transform.LocalPosition = new Vector3(0, (Screen.Height - Height) / 2, 1);
    }
}
