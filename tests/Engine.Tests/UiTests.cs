namespace Vuro.Engine.Tests;

public class UiTests : EngineTest
{
    private readonly List<string> heard = [];
    private readonly Canvas canvas;

    public UiTests()
    {
        Screen.SetSize(400, 200);
        var camera = new SceneObject("camera").AddComponent<Camera>();
        camera.Transform.LocalPosition = new Vector3(0, 0, -100);
        camera.OrthographicSize = 100;
        canvas = new SceneObject("canvas").AddComponent<Canvas>();
        canvas.Object.AddComponent<RectTransform>();
        canvas.Camera = camera;
        new SceneObject("events").AddComponent<EventSystem>();
    }

    private static RectTransform Add(string name, Component parent, float x = 0, float y = 0, float width = 100, float height = 100)
    {
        var rect = new SceneObject(name, parent.Transform).AddComponent<RectTransform>();
        rect.Size = new Vector2(width, height);
        rect.AnchoredPosition = new Vector2(x, y);
        return rect;
    }

    private Listener Listen(RectTransform rect)
    {
        rect.Object.AddComponent<TouchArea>();
        var listener = rect.Object.AddComponent<Listener>();
        listener.Heard = heard;
        return listener;
    }

    private sealed class Listener : Selectable, IPointerClickHandler
    {
        public List<string> Heard = [];
        public override void OnPointerEnter(PointerEvent pointer) => Heard.Add($"{Object.Name} enter");
        public override void OnPointerExit(PointerEvent pointer) => Heard.Add($"{Object.Name} exit");
        public override void OnPointerDown(PointerEvent pointer) => Heard.Add($"{Object.Name} down");
        public override void OnPointerUp(PointerEvent pointer) => Heard.Add($"{Object.Name} up");
        public void OnPointerClick(PointerEvent pointer) => Heard.Add($"{Object.Name} click");
    }

    /// <summary>"d", "u" or "m" and a place, counted from the middle of the screen.</summary>
    private string Play(string script)
    {
        heard.Clear();
        foreach (var step in script.Split(' '))
        {
            var at = new Vector2(200 + float.Parse(step[1..]), 100);
            Input.Feed(step[0] == 'm' ? InputEvent.MouseMove(at) : InputEvent.MouseButton(0, step[0] == 'd', at));
            Frames(1);
        }
        return string.Join(", ", heard);
    }

    [Theory]
    // anchors, pivot, place, size => the corners in the 400 x 200 canvas, from its middle
    [InlineData(0.5f, 0.5f, 0.5f, 0.5f, 0.5f, 0, 0, 100, 50, "-50 -25 50 25")]
    [InlineData(0, 0, 0, 0, 0, 10, 20, 100, 50, "-190 -80 -90 -30")]
    [InlineData(1, 1, 1, 1, 1, -10, -20, 100, 50, "90 30 190 80")]
    [InlineData(0, 0, 1, 1, 0.5f, 0, 0, -20, -40, "-190 -80 190 80")]
    [InlineData(0, 0.5f, 1, 0.5f, 0, 5, 0, -10, 30, "-195 0 195 30")]
    public void A_rectangle_hangs_on_its_parents(float minX, float minY, float maxX, float maxY, float pivot, float x, float y, float width, float height, string corners)
    {
        var rect = Add("rect", canvas);
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (new Vector2(minX, minY), new Vector2(maxX, maxY), new Vector2(pivot));
        (rect.SizeDelta, rect.AnchoredPosition) = (new Vector2(width, height), new Vector2(x, y));
        var (min, max) = (rect.Transform.TransformPoint(new Vector3(rect.Rect.Min, 0)), rect.Transform.TransformPoint(new Vector3(rect.Rect.Max, 0)));
        Assert.Equal(corners, FormattableString.Invariant($"{min.X} {min.Y} {max.X} {max.Y}"));

        var (offsetMin, offsetMax) = (rect.OffsetMin, rect.OffsetMax);
        rect.OffsetMin -= new Vector2(7, 3);
        rect.OffsetMax += new Vector2(1, 2);
        Assert.Equal(new Vector2(width + 8, height + 5), rect.SizeDelta);
        (rect.OffsetMin, rect.OffsetMax) = (offsetMin, offsetMax);
        Assert.Equal(new Vector2(x, y), rect.AnchoredPosition);
    }

    [Fact]
    public void What_hangs_on_a_rectangle_follows_it()
    {
        var panel = Add("panel", canvas);
        var inner = Add("inner", panel);
        (inner.AnchorMin, inner.AnchorMax, inner.SizeDelta) = (Vector2.Zero, Vector2.One, new Vector2(-10));
        var corner = Add("corner", inner, width: 10, height: 10);
        corner.AnchorMin = corner.AnchorMax = corner.Pivot = Vector2.One;
        corner.AnchoredPosition = Vector2.Zero;
        Assert.Equal(new Vector3(45, 45, 0), corner.Transform.Position);
        panel.Size = new Vector2(200, 60);
        Assert.Equal(new Vector3(95, 25, 0), corner.Transform.Position);
        panel.Pivot = Vector2.Zero;
        Assert.Equal(new Vector3(195, 55, 0), corner.Transform.Position);
    }

    [Fact]
    public void What_slides_in_arrives_at_the_edge_of_a_window_that_grows_meanwhile()
    {
        var sheet = Add("sheet", canvas);
        sheet.AnchorMin = sheet.AnchorMax = sheet.Pivot = new Vector2(1, 0.5f);
        sheet.AnchoredPosition = default;
        var slide = new AnimationClip { Length = 1 };
        slide.Add("sheet", ClipChannel.X, new Curve(new CurveKey(0, 100), new CurveKey(1, 0)));
        canvas.Object.AddComponent<Animator>().Controller = new AnimatorController { States = [new AnimatorState { Name = "In", Clip = slide }] };
        Frames(5, 0.1f);
        Screen.SetSize(600, 200);
        Frames(10, 0.1f);
        Assert.Equal((300, 0), (sheet.Transform.Position.X, sheet.AnchoredPosition.X));
    }

    [Fact]
    public void A_row_places_its_children_side_by_side()
    {
        var row = Add("row", canvas);
        var children = new[] { Add("a", row, width: 30), Add("b", row, width: 50), Add("c", row, width: 20) };
        var layout = row.Object.AddComponent<RowLayout>();
        layout.Spacing = 10;
        layout.Arrange();
        Assert.Equal(120, row.Width);
        Assert.Equal([-45, 5, 50], children.Select(c => c.AnchoredPosition.X));
    }

    [Theory]
    [InlineData("m0", "a enter")]
    [InlineData("m0 d0 u0", "a enter, a down, a up, a click")]
    [InlineData("d0 m90 u90", "a enter, a down, a exit, b enter, a up")]
    [InlineData("d0 m90 m0 u0", "a enter, a down, a exit, b enter, b exit, a enter, a up, a click")]
    [InlineData("d150 m0 u0", "a enter")]
    public void Pointers_are_heard_of_by_what_they_touch(string script, string expected)
    {
        Listen(Add("a", canvas));
        Listen(Add("b", canvas, x: 100));
        Play("m-150");
        Assert.Equal(expected, Play(script));
    }

    [Fact]
    public void The_topmost_takes_the_pointer_unless_it_is_switched_off()
    {
        var (below, above) = (Listen(Add("below", canvas)), Listen(Add("above", canvas)));
        Assert.Equal("above enter, above down, above up, above click", Play("d0 u0"));
        var found = new List<SceneObject>();
        TouchTarget.ElementsAt(new Vector2(200, 100), found);
        Assert.Equal([above.Object, below.Object], found);
        above.Transform.SiblingIndex = 0;
        Assert.Equal("above exit, below enter", Play("m1"));
        below.Enabled = false;
        Assert.Equal("", Play("d0 u0"));
        Assert.True(Input.IsOverUI!(PointerPoint.MouseId));
        canvas.TakesPointers = false;
        Assert.False(Input.IsOverUI(PointerPoint.MouseId));
        EventSystem.Current!.Enabled = false;
        Assert.Null(Input.IsOverUI);
    }

    [Fact]
    public void A_canvas_of_higher_order_lies_above()
    {
        var raised = Add("raised", canvas).Object.AddComponent<Canvas>();
        Listen(Add("inside", raised));
        Listen(Add("last", canvas));
        Assert.Equal("last enter", Play("m0"));
        Assert.Equal((1f, 1f), (canvas.ScaleFactor, raised.ScaleFactor));
        raised.SortingOrder = 1;
        Assert.Equal("last exit, inside enter", Play("m1"));
    }

    [Theory]
    // Where the collider lies, and what is over it => who takes the touch
    [InlineData("scene", "", "thing")]
    [InlineData("scene", "area", "area")]
    [InlineData("canvas", "", "thing thing")]
    [InlineData("canvas", "area", "area")]
    [InlineData("canvas", "look", "look thing")]
    [InlineData("over area", "", "thing thing")]
    public void Only_what_is_in_front_is_touched(string place, string cover, string expected)
    {
        if (place == "over area") Add("below", canvas).Object.AddComponent<TouchArea>();
        var thing = place == "scene" ? new SceneObject("thing") : Add("thing", canvas).Object;
        thing.AddComponent<BoxCollider2D>().Size = new Vector2(100);
        if (cover != "") Add(cover, cover == "look" ? thing.Transform : canvas).Object.AddComponent<TouchArea>();
        Assert.Equal(expected, Touched());

        var barrier = new SceneObject("panel").AddComponent<TouchBarrier>();
        Assert.Equal("", Touched());
        thing.Transform.SetParent(barrier.Transform);
        Assert.EndsWith("thing", Touched());
        barrier.Enabled = false;
    }

    private static string Touched()
    {
        var (element, thing) = TouchTarget.At(new Vector2(200, 100));
        return string.Join(' ', new[] { element?.Name, thing?.Name }.OfType<string>());
    }

    [Fact]
    public void A_strip_follows_the_finger_glides_on_and_presses_nothing()
    {
        var strip = Add("strip", canvas, width: 400);
        strip.Object.AddComponent<TouchArea>();
        var content = Add("content", strip, width: 1000);
        Listen(Add("button", content));
        var scroll = strip.Object.AddComponent<ScrollArea>();
        scroll.Content = content;
        var moves = 0;
        scroll.Moved += () => moves++;

        Assert.Contains("button click", Play("d0 m5 u5"));
        Assert.Equal((0, 0f), (moves, content.AnchoredPosition.X));
        Assert.DoesNotContain("click", Play("d0 m20 m40 m60 u60"));
        var released = content.AnchoredPosition.X;
        Assert.InRange(released, 40, 70);
        Assert.Equal(0, content.AnchoredPosition.Y);
        Frames(30);
        Assert.True(content.AnchoredPosition.X > released + 50);
        Frames(600);
        Assert.Equal(Vector2.Zero, scroll.Velocity);

        moves = 0;
        content.AnchoredPosition += new Vector2(-5000, 0);
        Frames(2);
        Assert.Equal(1, moves);
    }

    [Fact]
    public void Methods_bound_in_a_template_are_called_on_its_copy()
    {
        var template = new SceneObject("template");
        var button = template.AddComponent<Button>();
        button.OnClick.Bind(template.AddComponent<Counter>(), nameof(Counter.Count));
        var copy = template.Copy();
        copy.GetComponent<Button>()!.OnClick.Invoke();
        Assert.Equal((0, 1), (template.GetComponent<Counter>()!.Sum, copy.GetComponent<Counter>()!.Sum));
    }

    private sealed class Counter : Component
    {
        [NotStored] public int Sum;
        public void Count() => Sum++;
    }
}
