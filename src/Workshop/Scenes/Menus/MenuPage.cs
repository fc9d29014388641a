using Game;
using Vuro.ToolKit.StandardMenus;

namespace Workshop;

/// <summary>
/// A page of things to try, made like the game's own panels: keys in rows, and below them a line that tells what came of
/// the last one. Places are those of <see cref="WindowLayout"/>.
/// </summary>
public sealed class MenuPage
{
    private const float Left = 265, Top = 230, ColumnStep = 250, RowStep = 130, KeyWidth = 232;
    private const int Columns = 4;

    private readonly Label told;
    private int keys;

    private MenuPage(string title, string about)
    {
        Root = PanelKit.AddRoot(title);
        PanelKit.AddSheet<ButtonWidget>(Root.Transform);
        Paper = PanelKit.AddPanel(Root.Transform);
        PanelKit.AddPaper(Paper, 640, 386, 1060, 620);
        // The arrows stand beside the paper.
        Root.size.X = 1200;
        Write(title, 34, 640, 116, 900, "title");
        told = Write(about, 22, 640, 652, 980, "told");
    }

    public MenuRoot Root { get; }

    public Transform Paper { get; }

    /// <summary>Opens a page over the home screen. What <paramref name="fill"/> adds wakes when all of it is there.</summary>
    /// <param name="about">Stands in the lowest line until something happens.</param>
    public static void Open(string title, string about, Action<MenuPage> fill, Action<int> turn)
    {
        using var hold = Scenes.HoldWakes();
        var page = new MenuPage(title, about);
        // The arrow keys and Tab begin with what comes first.
        fill(page);
        PanelKit.AddThing<ButtonWidget>("Previous", page.Paper, "button-previous", 54, 386, 96, 96, 0.8f).Touched += _ => turn(-1);
        PanelKit.AddThing<ButtonWidget>("Next", page.Paper, "button-next", 1226, 386, 96, 96, 0.75f).Touched += _ => turn(1);
        var close = PanelKit.AddClose<CloseUIView>(page.Paper, 1160, 88);
        (close.UIView, close.isHookEsc) = (page.Root.Object, true);
        MenuBrowser.Place(page.Root.Object);
    }

    /// <summary>Adds a key at the next free place.</summary>
    /// <param name="act">Its answer stands in the lowest line; none leaves what is there.</param>
    public void AddKey(string text, Func<string?> act) => AddKey<ButtonWidget>(text).Touched += _ =>
    {
        if (act() is { } answer) Tell(answer);
    };

    /// <summary>Adds a button of any kind at the next free place, as a key.</summary>
    public T AddKey<T>(string text) where T : ButtonWidget, new()
    {
        var (x, y) = (Left + keys % Columns * ColumnStep, Top + keys / Columns * RowStep);
        keys++;
        var key = PanelKit.AddKey<T>(text, Paper, x, y, KeyWidth, out var top);
        PanelKit.AddText("", top, 21, KeyWidth / 2, 38.5f, KeyWidth - 56, kind: "key").GetComponent<Label>()!.Text = text;
        return key;
    }

    public Label Write(string text, float size, float x, float y, float width, string kind, int lines = 1)
    {
        var label = PanelKit.AddText("", Paper, size, x, y, width, lines, kind).GetComponent<Label>()!;
        label.Text = text;
        return label;
    }

    /// <summary>Whatever comes too late finds no page any more.</summary>
    public void Tell(string text)
    {
        if (told.IsAlive) told.Text = text;
    }
}
