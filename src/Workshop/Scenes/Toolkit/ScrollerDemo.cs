/*
 * Builds a row of stickers without an end, and a line of text that tells what the row reports.
 * HScrollProxyWidget handles the presses and sends messages over the bus, which BusListener passes
 * on to the label. EndlessRow works apart from both: it looks only at where the row and its items
 * are, and shifts items by whole row lengths.
 */
using System.Numerics;
using Game;
using Vuro.ToolKit.Legacy;

namespace Workshop;

/// <summary>Moves the items that have left a row at one end to the other.</summary>
public sealed class EndlessRow : Behaviour
{
    /// <summary>
    /// Must be set before the first LateUpdate, since a length of zero would turn the items' places
    /// into NaN.
    /// </summary>
    public float length;

    protected override void LateUpdate()
    {
        foreach (var item in Transform.Children)
        {
            // The distance from the parent's origin in row lengths; rounded, it is 0 within half a
            // length to either side. With a length of 12600 and the row at -7000, item 0 has
            // -0.56, moves by one length to 12600 and so lies at 5600. A jump over several lengths
            // is made good in one go.
            var away = (item.LocalPosition.X + Transform.LocalPosition.X) / length;
            item.LocalPosition -= new Vector3(MathF.Round(away) * length, 0, 0);
        }
    }
}

/// <summary>A row of stickers to throw, to tap along and to press on.</summary>
public static class ScrollerDemo
{
    /// <summary>Three rounds of all stickers.</summary>
    private const int Count = 21;

    private const float Width = 600, Height = 520, Depth = 10;

    private static readonly string[] Stickers = ["bow", "cherries", "crown", "diamond", "donut", "flower", "heart"];

    public static void Build(Camera interfaceCamera)
    {
        var place = new SceneObject("Row place").Transform;
        place.Position = new Vector3(0, 150, Depth);
        var row = new SceneObject("Row", place).AddComponent<HScrollProxyWidget>();
        row.Object.AddComponent<EndlessRow>().length = Count * Width;
        // All start from the middle to the right; EndlessRow then takes item 11, at 6600 and
        // beyond half of 12600, to -6000.
        for (var i = 0; i < Count; i++)
        {
            var sticker = WindowLayout.Load("sticker-" + Stickers[i % Stickers.Length]).Build("Item", row.Transform);
            sticker.Transform.LocalPosition = new Vector3(i * Width, 0, 0);
            sticker.Transform.LocalScale = new Vector3(2.2f, 2.2f, 1);
        }
        // While a press lasts, the eye can still follow.
        (row.settings.sendMoveFinishedEvent, row.settings.scaleLongTapVelocity) = (true, 1);
        // The zones touch without a gap: -900 to -300, -300 to 300 and 300 to 900.
        row.settings.tapObjects = new() { tapLeft = [AddZone(-Width)], tapCenter = [AddZone(0)], tapRight = [AddZone(Width)] };

        var canvas = new SceneObject("Words") { Layer = interfaceCamera.Object.Layer };
        canvas.AddComponent<RectTransform>();
        canvas.AddComponent<Canvas>().Camera = interfaceCamera;
        var told = WindowLayout.Add("Told", WindowLayout.AddSheet("Sheet", canvas.Transform, 0.5f).Transform, 640, 80, 900, 40).Object.AddComponent<Label>();
        (told.FontSize, told.Color, told.Text) = (22 * WindowLayout.Pixel, Color.Black, "Drag, throw, tap at the sides, or press there for longer");
        // On the row's object, so that the handlers leave the bus when the row is destroyed.
        var listener = row.Object.AddComponent<BusListener>();
        listener.Listen<int, int>(HScrollProxyWidget.TapNavItemEvent, (item, count) => told.Text = $"item {item}, going on by {count}");
        listener.Listen<int, int>(HScrollProxyWidget.TapActiveItemEvent, (item, _) => told.Text = $"item {item} was tapped");
        listener.Listen<int, int>(HScrollProxyWidget.LongTapNavItemEvent, (item, direction) => told.Text = $"item {item}, running {(direction < 0 ? "left" : "right")}");
        // This message brings no item with it, so the row is asked.
        listener.Listen(HScrollProxyWidget.MoveFinishedEvent, () => told.Text = $"item {row.CurrentItem}");

        SceneObject AddZone(float x)
        {
            // A child of the place and not of the row, or the zones would scroll away with the
            // stickers.
            var zone = new SceneObject("Zone", place);
            zone.Transform.LocalPosition = new Vector3(x, 0, 0);
            zone.AddComponent<BoxCollider2D>().Size = new Vector2(Width, Height);
            return zone;
        }
    }
}
