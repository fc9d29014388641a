using System.Globalization;

namespace Vuro.ToolKit.DebugConsole;

/// <summary>
/// What the console shows and what its keys do. It is a stack of pages with the menu at the bottom. Whatever is typed narrows
/// the page on top down to the rows that have all the words.
/// </summary>
public sealed class DeveloperConsole
{
    private readonly Stack<ViewBuilder> pages = new();
    private readonly Prompt search = new(), edit = new();
    private readonly List<string> history = [];
    private int recalled;
    private InputRow? edited;

    public ConsoleLog Log { get; } = new();

    public bool IsOpen { get; private set; }

    /// <summary>None before the first one is pushed.</summary>
    public ViewBuilder? Page => pages.TryPeek(out var page) ? page : null;

    /// <summary>The titles from the menu to the page on top.</summary>
    public IEnumerable<string> Path => pages.Reverse().Select(p => p.Title);

    public bool IsAtMenu => pages.Count == 1;

    /// <summary>Where typed letters go: the search, or the value that is being changed.</summary>
    public Prompt Prompt => edited == null ? search : edit;

    /// <summary>The row whose value is being changed.</summary>
    public InputRow? Edited => edited;

    /// <summary>The row that Enter means; none until one is looked for or chosen with the arrows.</summary>
    public Row? Selected { get; private set; }

    /// <summary>What the log had when the page on top was shown; later lines may be an answer to what was done there.</summary>
    public int LogEditionBefore { get; private set; }

    /// <summary>Grows whenever there may be something else to see.</summary>
    public int Edition { get; private set; }

    /// <summary>The rows to show, under their headings.</summary>
    public IEnumerable<(Category Category, IReadOnlyList<Row> Rows)> Found
    {
        get
        {
            var words = search.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            foreach (var category in Page?.Categories ?? [])
            {
                Row[] rows = [.. category.Rows.Where(r => Array.TrueForAll(words, w => Contains($"{category.Title}/{r.Label}", w) || Contains(r.Value, w)))];
                if (rows.Length > 0 || words.Length == 0) yield return (category, rows);
            }
        }
    }

    public void Toggle()
    {
        IsOpen = !IsOpen;
        if (IsOpen) Show();
    }

    public void Push(ViewBuilder page)
    {
        pages.Push(page);
        Show();
    }

    /// <summary>Goes back to the page below; the menu stays.</summary>
    public void Pop()
    {
        if (pages.Count > 1) pages.Pop();
        Show();
    }

    /// <summary>Lets the user have a text: as a file in the data folder, whose place goes to the log.</summary>
    public void Share(string text)
    {
        var file = System.IO.Path.Combine(DataFolder.Path, "shared", Time.Clock.GetLocalNow().ToString("yyyy-MM-dd HH-mm-ss", CultureInfo.InvariantCulture) + ".txt");
        SafeFile.Write(file, text);
        EngineLog.Message($"Written to {file}");
    }

    /// <summary>A row that was clicked. What was typed into another one counts.</summary>
    public void Choose(Row row)
    {
        if (edited != null) FinishEdit(edited);
        Selected = row;
        Activate(row);
        Edition++;
    }

    public void Type(string text)
    {
        Prompt.Insert(text);
        if (edited == null) SelectFirst();
        Edition++;
    }

    public void Press(ConsoleKey key, bool isControlHeld = false)
    {
        Edition++;
        switch (key)
        {
            case ConsoleKey.Escape: StepBack(); break;
            case ConsoleKey.Enter when edited != null: FinishEdit(edited); break;
            case ConsoleKey.Enter when Selected != null: Activate(Selected); break;
            case ConsoleKey.Tab when edited == null: Complete(); break;
            case ConsoleKey.UpArrow when edited == null: MoveUp(); break;
            case ConsoleKey.DownArrow when edited == null: MoveDown(); break;
            case ConsoleKey.PageUp when edited == null: Move(-10); break;
            case ConsoleKey.PageDown when edited == null: Move(10); break;
            case ConsoleKey.S when isControlHeld: Page?.Share.Raise(); break;
            default:
                if (Prompt.Press(key, isControlHeld) && edited == null && key is ConsoleKey.Backspace or ConsoleKey.Delete) SelectFirst();
                break;
        }
    }

    private static bool Contains(string text, string word) => text.Contains(word, StringComparison.OrdinalIgnoreCase);

    private List<Row> Choices() => [.. Found.SelectMany(f => f.Rows).Where(r => r is not TextRow)];

    private void Show()
    {
        edited = null;
        search.Set("");
        Selected = null;
        recalled = history.Count;
        if (Page is { } page) Guard.Run(page.BeforeShow);
        LogEditionBefore = Log.Edition;
        Edition++;
    }

    private void SelectFirst()
    {
        recalled = history.Count;
        Selected = search.Text == "" ? null : Choices().FirstOrDefault();
    }

    private void StepBack()
    {
        if (edited != null) edited = null;
        else if (search.Text != "" || Selected != null) ClearSearch();
        else if (!IsAtMenu) Pop();
        else Toggle();
    }

    private void ClearSearch()
    {
        search.Set("");
        SelectFirst();
    }

    private void Complete()
    {
        if ((Selected ?? Choices().FirstOrDefault()) is not { } row) return;
        search.Set(row.Label);
        Selected = row;
    }

    /// <summary>Above the first row lies what was run before.</summary>
    private void MoveUp()
    {
        if (Selected != null && Choices().IndexOf(Selected) > 0 && recalled == history.Count) Move(-1);
        else if (!IsAtMenu) Selected = null;
        else if (recalled > 0) Recall(recalled - 1);
    }

    private void MoveDown()
    {
        if (recalled < history.Count) Recall(recalled + 1);
        else Move(1);
    }

    private void Recall(int index)
    {
        search.Set(index < history.Count ? history[index] : "");
        SelectFirst();
        recalled = index;
    }

    private void Move(int step)
    {
        var choices = Choices();
        if (choices.Count == 0) return;
        var at = Selected == null ? -1 : choices.IndexOf(Selected);
        Selected = choices[Math.Clamp(at + step, 0, choices.Count - 1)];
    }

    private void Activate(Row row)
    {
        var place = Choices().IndexOf(row);
        switch (row)
        {
            case ButtonRow button:
                if (IsAtMenu) Remember(button.Label);
                Guard.Run(button.Press);
                break;
            case CheckboxRow box:
                Guard.Run(box.Toggle);
                break;
            case InputRow { IsEditable: true } input:
                edited = input;
                edit.Set(input.Value);
                return;
        }
        KeepPlace(row, place);
    }

    private void Remember(string command)
    {
        history.Remove(command);
        history.Add(command);
        ClearSearch();
    }

    private void FinishEdit(InputRow row)
    {
        var place = Choices().IndexOf(row);
        if (edit.Text != row.Value) Guard.Run(() => row.Change(edit.Text));
        edited = null;
        KeepPlace(row, place);
    }

    /// <summary>The page may have made its rows anew.</summary>
    private void KeepPlace(Row row, int place)
    {
        if (Selected != row) return;
        var choices = Choices();
        if (!choices.Contains(row)) Selected = place >= 0 && place < choices.Count ? choices[place] : choices.LastOrDefault();
    }
}
