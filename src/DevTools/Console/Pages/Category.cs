namespace Vuro.ToolKit.DebugConsole;

/// <summary>A part of a page under a heading.</summary>
/// <param name="title">Empty for rows without a heading.</param>
public sealed class Category(string title)
{
    private readonly List<Row> rows = [];

    public string Title { get; } = title;
    public IReadOnlyList<Row> Rows => rows;

    public T Add<T>(T row) where T : Row
    {
        rows.Add(row);
        return row;
    }

    /// <param name="icon">action, delete or share.</param>
    public void AddButton(string label, string icon, Action pressed) => Add(new ButtonRow(label, icon, pressed));

    public void AddText(string text) => Add(new TextRow(text));

    public void AddCheckbox(string label, Func<bool> isOn, Action<bool> changed) => Add(new CheckboxRow(label, isOn, changed));

    public InputRow AddInput(string label, string value, Action<string>? changed = null) => Add(new InputRow(label, value, changed));
}
