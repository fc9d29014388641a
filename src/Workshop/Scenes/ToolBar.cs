using System.Numerics;
using Game;

namespace Workshop;

/// <summary>A plain row of texts and buttons at the upper edge of a developers' scene. Each button also has a key.</summary>
public sealed class ToolBar : Behaviour
{
    private const float Height = 44, Gap = 8, Margin = 12, FontSize = 17, SmallestSize = 11;

    private static readonly Color Paper = new(0.11f, 0.12f, 0.14f, 0.92f), ButtonPaper = new(0.2f, 0.23f, 0.28f);

    private readonly List<(Key Key, Button Button)> keys = [];
    private RectTransform paper = null!;
    private Canvas canvas = null!;
    private TouchBarrier barrier = null!;
    private float end = Gap;

    /// <param name="interfaceCamera">Its object's layer is the interface's.</param>
    public static ToolBar Add(Camera interfaceCamera, Transform? parent = null)
    {
        var place = new SceneObject("Tool bar", parent) { Layer = interfaceCamera.Object.Layer };
        place.AddComponent<RectTransform>();
        var bar = place.AddComponent<ToolBar>();
        bar.canvas = place.AddComponent<Canvas>();
        (bar.canvas.Camera, bar.canvas.SortingOrder) = (interfaceCamera, 100);
        bar.barrier = place.AddComponent<TouchBarrier>();
        bar.barrier.Enabled = false;
        var sheet = WindowLayout.AddSheet("Sheet", place.Transform, 0.5f).Transform;
        bar.paper = WindowLayout.Add("Paper", sheet, 640, Height / 2 - WindowLayout.RoomAround(sheet).Above, 0, Height);
        bar.paper.Object.AddComponent<Picture>().Color = Paper;
        return bar;
    }

    /// <summary>Adds a place for changing texts; a long one is written smaller.</summary>
    /// <param name="width">In pixels of a window 720 high.</param>
    public Label AddLabel(float width) => WriteToFit(Place("Label", width), "");

    /// <summary>Adds a button as wide as its text is in the font that this computer has.</summary>
    public Button AddButton(string text, Key key)
    {
        var place = Place(text, 0);
        place.Object.AddComponent<Picture>().Color = ButtonPaper;
        var button = place.Object.AddComponent<Button>();
        var words = WindowLayout.Add("Text", place.Transform, 0, 0, 0, 0);
        (words.AnchorMin, words.AnchorMax) = (Vector2.Zero, Vector2.One);
        Widen(place, Write(words, text).TextRect.Width / WindowLayout.Pixel + 2 * Margin);
        keys.Add((key, button));
        return button;
    }

    /// <summary>Adds a text where a button is, to be shown while that is hidden.</summary>
    public Label AddLabel(string text, Button instead)
    {
        var (place, taken) = (WindowLayout.Add(text, paper.Transform, 0, 0, 0, 0), instead.GetComponent<RectTransform>()!);
        (place.AnchoredPosition, place.Size) = (taken.AnchoredPosition, taken.Size);
        return WriteToFit(place, text);
    }

    // Before anybody asks where a touch goes: a finger comes from nowhere.
    protected override void OnEnable() => GameLoop.PollInput += TakeTouches;

    protected override void OnDisable() => GameLoop.PollInput -= TakeTouches;

    /// <summary>Keeps those that lie on the bar from all that is below it.</summary>
    private void TakeTouches()
    {
        // An open menu wants all touches for itself, and the barrier that came last counts.
        if (!TouchBarrier.Admits(Object)) barrier.Enabled = false;
        // The back key is for what is below it, wherever the mouse rests.
        barrier.Enabled = !Input.WentUp(Key.Escape) && paper.Rect.Contains(paper.ScreenToLocal(Input.PointerPosition, canvas.Camera!));
    }

    protected override void Update()
    {
        foreach (var (key, button) in keys)
            if (button.IsActiveAndEnabled && Input.WentDown(key))
                button.OnClick.Invoke();
    }

    private RectTransform Place(string name, float width)
    {
        var place = WindowLayout.Add(name, paper.Transform, end, Height / 2, 0, Height - Gap);
        end += Gap;
        Widen(place, width);
        return place;
    }

    /// <summary>Gives the latest place more room, and the bar with it.</summary>
    private void Widen(RectTransform place, float more)
    {
        place.Width += more * WindowLayout.Pixel;
        place.AnchoredPosition += new Vector2(more / 2 * WindowLayout.Pixel, 0);
        end += more;
        paper.Width = end * WindowLayout.Pixel;
    }

    private static Label WriteToFit(RectTransform place, string text)
    {
        var label = Write(place, text);
        (label.AutoSize, label.LargestSize, label.SmallestSize) = (true, label.FontSize, SmallestSize * WindowLayout.Pixel);
        return label;
    }

    private static Label Write(RectTransform place, string text)
    {
        var label = place.Object.AddComponent<Label>();
        (label.Text, label.FontSize, label.Color, label.Wraps) = (text, FontSize * WindowLayout.Pixel, Color.White, false);
        return label;
    }
}
