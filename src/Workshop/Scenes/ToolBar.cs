using Game;

namespace Workshop;

/// <summary>A plain row of texts and buttons at the upper edge of a developers' scene. Each button also has a key.</summary>
public sealed class ToolBar : Behaviour
{
    private const float Height = 44, Gap = 8, FontSize = 17;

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
        bar.paper = WindowLayout.Add("Paper", WindowLayout.AddSheet("Sheet", place.Transform, 0.5f).Transform, 640, Height / 2, 0, Height);
        bar.paper.Object.AddComponent<Picture>().Color = Paper;
        return bar;
    }

    /// <param name="width">In pixels of a window 720 high.</param>
    public Label AddLabel(float width) => Write(Place("Label", width), "");

    public Button AddButton(string text, Key key, float width)
    {
        var place = Place(text, width);
        place.Object.AddComponent<Picture>().Color = ButtonPaper;
        var button = place.Object.AddComponent<Button>();
        Write(WindowLayout.Add("Text", place.Transform, width / 2, Height / 2 - Gap / 2, width, Height - Gap), text);
        keys.Add((key, button));
        return button;
    }

    protected override void Update()
    {
        // An open menu wants all touches for itself, and the barrier that came last counts.
        if (!TouchBarrier.Admits(Object)) barrier.Enabled = false;
        barrier.Enabled = paper.Rect.Contains(paper.ScreenToLocal(Input.PointerPosition, canvas.Camera!));
        foreach (var (key, button) in keys)
            if (button.IsActiveAndEnabled && Input.WentDown(key))
                button.OnClick.Invoke();
    }

    private RectTransform Place(string name, float width)
    {
        var place = WindowLayout.Add(name, paper.Transform, end + width / 2, Height / 2, width, Height - Gap);
        end += width + Gap;
        paper.Width = end * WindowLayout.Pixel;
        return place;
    }

    private static Label Write(RectTransform place, string text)
    {
        var label = place.Object.GetComponent<Label>() ?? place.Object.AddComponent<Label>();
        (label.Text, label.FontSize, label.Color, label.Wraps) = (text, FontSize * WindowLayout.Pixel, Color.White, false);
        return label;
    }
}
