/*
 * Lays out a sheet with a title, four notes, a paper with a diary, and rows of keys that the
 * caller fills in. The constructor builds all but the keys; AddRow then puts them on a fixed grid
 * and connects each to its action. Those actions can report back through Tell, which rewrites the
 * diary, and through Mark, which colours a key. Positions are given in the sheet's units, with the
 * left end for texts and the middle for notes.
 */
using System.Numerics;
using Game;
using Vuro.ToolKit.StandardMenus;

namespace Workshop;

/// <summary>A developers' page in the look of the game: notes for things in the world, rows of keys, and a diary of what happened.</summary>
public sealed class PaperPage
{
    private const float KeyWidth = 192, KeyHeight = 72, KeyMargin = 27, KeyStep = 208, FirstKey = 292, FirstRow = 424, RowStep = 98, TextSize = 20;
    private const int Lines = 10;

    private static readonly (string Drawing, float X, float Turn)[] NotePlaces = [("cell-cream", 132, 2.5f), ("cell-grid", 312, -2), ("cell-dots", 492, 2), ("cell-cream", 672, -2.5f)];

    private readonly Transform sheet;
    private readonly List<string> told = [];
    private readonly Label diary;

    /// <param name="interfaceCamera">Its object's layer is the interface's.</param>
    public PaperPage(Camera interfaceCamera, string title, string beginning)
    {
        var canvas = new SceneObject("Page") { Layer = interfaceCamera.Object.Layer };
        canvas.AddComponent<RectTransform>();
        canvas.AddComponent<Canvas>().Camera = interfaceCamera;
        sheet = WindowLayout.AddSheet("Sheet", canvas.Transform, 0.5f).Transform;
        Write(sheet, title, 34, 60, 62, 600);
        Notes = [.. NotePlaces.Select(n => AddNote(n.Drawing, n.X, n.Turn))];
        PanelKit.AddPaper(sheet, 1014, 205, 460, 310);
        diary = Write(sheet, beginning, 17, 814, 205, 400, 270);
    }

    /// <summary>The middles of four notes in the world; what is put there lies on them.</summary>
    public IReadOnlyList<Transform> Notes { get; }

    /// <summary>Colours a key while what it stands for is on.</summary>
    public static void Mark(ButtonWidget key, bool isOn) => key.Transform.Find("Top")!.GetComponent<Picture>()!.Color = isOn ? GameColors.Sun : Color.White;

    /// <summary>
    /// The whole history is kept, but only the last ten lines are shown: after twelve calls the
    /// diary reads from the third to the twelfth.
    /// </summary>
    public void Tell(string line)
    {
        told.Add(line);
        diary.Text = string.Join('\n', told.TakeLast(Lines));
    }

    /// <param name="row">0 to 2.</param>
    public void AddRow(int row, string title, params (string Text, Action<ButtonWidget> Act)[] keys)
    {
        Write(sheet, title, 22, 60, FirstRow + row * RowStep - 6, 140);
        for (var i = 0; i < keys.Length; i++)
        {
            // The name of the key is also its text. Columns count from 0, so the third key of a
            // row stands at 292 + 2 * 208 = 708, with 16 left free between keys of 192.
            var key = AddKey<ButtonWidget>(row, i, keys[i].Text, Color.White, out var top);
            WriteOnKey(top, keys[i].Text);
            key.Touched += keys[i].Act;
        }
    }

    public T AddKey<T>(int row, int column, string name, Color color, out Transform top) where T : ButtonWidget, new() =>
        PanelKit.AddKey<T>(name, sheet, FirstKey + column * KeyStep, FirstRow + row * RowStep, KeyWidth, out top, KeyHeight, color);

    public static Label WriteOnKey(Transform top, string text)
    {
        // The margins leave 192 - 2 * 27 = 138 for the text. It stays on one line, and the size
        // that Write has set becomes the upper limit of its automatic size.
        var label = Write(top, text, TextSize, KeyMargin, KeyHeight / 2 - 11, KeyWidth - 2 * KeyMargin);
        (label.Alignment, label.Wraps, label.AutoSize, label.LargestSize) = (new Vector2(0.5f), false, true, label.FontSize);
        return label;
    }

    private static Transform AddNote(string drawing, float x, float turn)
    {
        // The place stays level and only the note below it is turned, so what a caller hangs on
        // the place isn't tilted. It is at 184 in depth and the note at 190, which keeps the two
        // apart.
        var place = new SceneObject("Place").Transform;
        place.Position = WindowLayout.ToWorld(x, 200, 184);
        var note = WindowLayout.Build("Note", place, drawing, x, 200, 190);
        note.Transform.LocalEulerAngles = new Vector3(0, 0, turn);
        return place;
    }

    /// <param name="x">Of the left end.</param>
    private static Label Write(Transform parent, string text, float size, float x, float y, float width, float height = 40)
    {
        // WindowLayout takes the middle, so half of the width is added to the left end: the title
        // at 60 with a width of 600 is centred on 360.
        var label = WindowLayout.Add("Text", parent, x + width / 2, y, width, height).Object.AddComponent<Label>();
        (label.Text, label.FontSize, label.Color) = (text, size * WindowLayout.Pixel, GameColors.Ink);
        // Only a text higher than the default 40, such as the diary with 270, begins at the top;
        // the others are centred in height.
        label.Alignment = new Vector2(0, height > 40 ? 1 : 0.5f);
        return label;
    }
}
