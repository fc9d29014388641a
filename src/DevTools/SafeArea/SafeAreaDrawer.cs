using System.Numerics;
using Vuro.ToolKit.DebugConsole;

namespace Vuro.Drawing.SafeArea.Debugging;

/// <summary>Shows the safe area, and what is cut away, over everything else.</summary>
public sealed class SafeAreaDrawer : Behaviour
{
    public const string ObjectName = "SafeAreaDrawer";
    private const float FontSize = 40, Opacity = 0.3f;

    private SceneObject? cutouts, safeArea, text;

    public void Initialize(bool isDrawCutouts, bool isDrawSafeArea, bool isDrawText) => UpdateData(isDrawCutouts, isDrawSafeArea, isDrawText);

    public void UpdateData(bool isDrawCutouts, bool isDrawSafeArea, bool isDrawText)
    {
        cutouts!.SetActive(isDrawCutouts);
        safeArea!.SetActive(isDrawSafeArea);
        text!.SetActive(isDrawText);
    }

    protected override void Wake()
    {
        OverlayCamera.AddTo(Object, 1000);
        new SafeAreaManager().GetOffsetInPixels(out var rightBottom, out var leftTop);
        var (width, height) = (Screen.Width, Screen.Height);
        var safe = Rect.FromMinMax(leftTop.X, rightBottom.Y, width - rightBottom.X, height - leftTop.Y);
        var red = new Color(1, 0, 0, Opacity);
        cutouts = MakeGroup("Cutouts");
        AddBand(cutouts, new Rect(0, 0, leftTop.X, height), red);
        AddBand(cutouts, new Rect(safe.XMax, 0, rightBottom.X, height), red);
        AddBand(cutouts, new Rect(0, 0, width, rightBottom.Y), red);
        AddBand(cutouts, new Rect(0, safe.YMax, width, leftTop.Y), red);
        safeArea = MakeGroup("SafeArea");
        AddBand(safeArea, safe, new Color(0, 131 / 255f, 154 / 255f, Opacity));
        text = MakeGroup("Text");
        var label = Add<Label>(text, safe);
        (label.FontSize, label.Alignment, label.Color) = (FontSize, new Vector2(0, 1), Color.Black);
        label.Text = FormattableString.Invariant(
            $"\n SafeAreaRect pos: {Show(new Vector2(leftTop.X, leftTop.Y))}\n SafeAreaRect size: {Show(safe.Size)}\n\nScreen Size: \n width: {width}; height: {height}\nOffset: \n rightBottom : {Show(rightBottom)}\nOffset: \n leftTop: {Show(leftTop)}");
    }

    private static string Show(Vector2 value) => FormattableString.Invariant($"({value.X:0.##}, {value.Y:0.##})");

    private SceneObject MakeGroup(string name) => new(name, Transform);

    private static void AddBand(SceneObject group, Rect place, Color color)
    {
        if (place.Width > 0 && place.Height > 0) Add<Picture>(group, place).Color = color;
    }

    /// <summary>The place counts in pixels of the screen.</summary>
    private static T Add<T>(SceneObject group, Rect place) where T : Graphic, new()
    {
        var added = new SceneObject(typeof(T).Name, group.Transform) { Layer = OverlayCamera.Layer };
        added.Transform.LocalPosition = new Vector3(place.Center - new Vector2(Screen.Width, Screen.Height) / 2, 1);
        var rect = added.AddComponent<RectTransform>();
        rect.SizeDelta = place.Size;
        var graphic = added.AddComponent<T>();
        graphic.TakesPointers = false;
        return graphic;
    }
}
