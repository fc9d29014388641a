/*
 * Builds the page for trying out the promotion of other apps: a sheet with notes, a diary and
 * three rows of keys. Build makes the PromoDesk first and gives it the notes and the diary, then
 * AddRow connects the keys to the desk's methods. From there on the desk does the work, and calls
 * back only to Mark for the colour of a key. Without the advert service the page ends at a hint.
 */
using Game;
using Vuro.ToolKit.AdvertisementService.Interfaces;
using Vuro.ToolKit.CrossPromotion.Runtime;
using Vuro.ToolKit.StandardMenus;

namespace Workshop;

/// <summary>All that a game can do with the maker's other apps: a key for each call, notes for the icons, and a diary of what happened.</summary>
public static class PromoScene
{
    private const float KeyWidth = 192, KeyHeight = 72, KeyStep = 208, FirstKey = 278, FirstRow = 424, RowStep = 98, TextSize = 20;

    private static readonly (string Drawing, float X, float Turn)[] Notes = [("cell-cream", 132, 2.5f), ("cell-grid", 312, -2), ("cell-dots", 492, 2), ("cell-cream", 672, -2.5f)];

    public static void Build()
    {
        var interfaceCamera = WorkshopStage.Build();
        var canvas = new SceneObject("Page") { Layer = interfaceCamera.Object.Layer };
        canvas.AddComponent<RectTransform>();
        canvas.AddComponent<Canvas>().Camera = interfaceCamera;
        var sheet = WindowLayout.AddSheet("Sheet", canvas.Transform, 0.5f).Transform;
        Write(sheet, "Other apps", 34, 60, 52, 600);
        // With the service off there is no desk and there are no keys, only the title and a line
        // on how to start with adverts.
        if (!ServiceContainer.Project!.Resolve<IAdServiceStatus>().IsEnabled)
        {
            Write(sheet, "They are there with the start argument --adverts.", TextSize, 60, 100, 900);
            return;
        }
        var desk = new SceneObject("Desk").AddComponent<PromoDesk>();
        // The desk reads both fields when icons are put down and lines are told, so they are
        // filled in before any key exists that could be touched.
        desk.notes = [.. Notes.Select(n => AddNote(n.Drawing, n.X, n.Turn))];
        PanelKit.AddPaper(sheet, 1014, 190, 460, 330);
        desk.diary = Write(sheet, "Count the icons, and put them on the notes.", 17, 814, 190, 400, 290);

        AddRow(sheet, 0, "Icons", ("Count", desk.Count), ("Next", desk.PutNext), ("All", desk.PutAll), ("Several copies", desk.AllowCopies), ("Remove", desk.Remove));
        AddRow(sheet, 1, "Gallery", ("One banner", desk.ShowBanner), ("All in a row", desk.ShowRow), ("As an advert", desk.ShowAdvert), ("Upright", desk.TurnUpright));
        AddRow(sheet, 2, "Ways out", ("Install bugs", desk.Install), ("Quiet log", desk.SilenceLog));
        // The row above has used columns 0 and 1, so the link takes the third: x is 278 + 2 * 208
        // = 694 and y is 424 + 2 * 98 = 620. Another key in that row would cover it.
        AddLink(sheet, FirstKey + 2 * KeyStep, FirstRow + 2 * RowStep);
    }

    /// <summary>Colours a key while what it stands for is on.</summary>
    public static void Mark(ButtonWidget key, bool isOn) => key.Transform.Find("Top")!.GetComponent<Picture>()!.Color = isOn ? PanelKit.Sun : Color.White;

    /// <summary>
    /// Returns the level parent, not the turned note, so icons hung on it aren't tilted. The parent
    /// isn't moved; PromoDesk.Put reads the position from the note, which must therefore stay its
    /// first child.
    /// </summary>
    private static Transform AddNote(string drawing, float x, float turn)
    {
        var note = WindowLayout.Build("Note", new SceneObject("Place").Transform, drawing, x, 190, 190);
        note.Transform.LocalEulerAngles = new System.Numerics.Vector3(0, 0, turn);
        return note.Transform.Parent!;
    }

    private static void AddRow(Transform sheet, int row, string title, params (string Text, Action<ButtonWidget> Act)[] keys)
    {
        // Rows count from 0: the gallery's keys are at 424 + 98 = 522, and their title 6 less.
        var y = FirstRow + row * RowStep;
        Write(sheet, title, 24, 60, y - 6, 110);
        for (var i = 0; i < keys.Length; i++)
        {
            var (text, act) = keys[i];
            var key = AddKey<ButtonWidget>(sheet, text, FirstKey + i * KeyStep, y, Color.White, out var top);
            WriteOnKey(top, text);
            key.Touched += act;
        }
    }

    /// <summary>A link as a game has it anywhere: it looks whether the app is there, and asks a grown-up only for the store.</summary>
    private static void AddLink(Transform sheet, float x, float y)
    {
        // The hold lasts until the end of the method, so the link has its app key and both labels
        // before the hold is let go.
        using var hold = Scenes.HoldWakes();
        // Both texts lie on the same spot of the key. The link gets the object of each, one for an
        // app that is there and one for the store.
        var link = AddKey<OpenAppLinkButton>(sheet, "Link", x, y, PanelKit.Green, out var top);
        (link.appKey, link.uaEvent) = (PromoDesk.App, "app_ws_link");
        (link.localAppLink, link.storeAppLink) = (WriteOnKey(top, "Open bugs").Object, WriteOnKey(top, "Get bugs").Object);
    }

    private static T AddKey<T>(Transform sheet, string name, float x, float y, Color color, out Transform top) where T : ButtonWidget, new() =>
        PanelKit.AddKey<T>(name, sheet, x, y, KeyWidth, out top, KeyHeight, color);

    private static Label WriteOnKey(Transform top, string text)
    {
        // The text has the full width of the key, 192, and is centred in it; its y is 72 / 2 - 11
        // = 25.
        var label = Write(top, text, TextSize, 0, KeyHeight / 2 - 11, KeyWidth);
        label.Alignment = new System.Numerics.Vector2(0.5f);
        return label;
    }

    /// <param name="x">Of the left end.</param>
    private static Label Write(Transform parent, string text, float size, float x, float y, float width, float height = 40)
    {
        // The x of the caller is the left end, while the layout wants the middle: 814 with a width
        // of 400 becomes 1014, the x of the paper under the diary.
        var label = WindowLayout.Add("Text", parent, x + width / 2, y, width, height).Object.AddComponent<Label>();
        (label.Text, label.FontSize, label.Color) = (text, size * WindowLayout.Pixel, PanelKit.Ink);
        // The diary is higher than 40 and starts at the top; titles keep the default height and
        // are centred in it.
        label.Alignment = new System.Numerics.Vector2(0, height > 40 ? 1 : 0.5f);
        return label;
    }
}
