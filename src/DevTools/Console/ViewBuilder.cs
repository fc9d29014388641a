namespace Vuro.ToolKit.DebugConsole;

/// <summary>A page of the console. It says what is there, and the console how that looks.</summary>
public abstract class ViewBuilder(string title)
{
    private readonly List<Category> categories = [];

    public string Title { get; } = title;
    public IReadOnlyList<Category> Categories => categories;

    /// <summary>Hands the page's text to others; none where there is nothing to share.</summary>
    public Action? Share { get; protected init; }

    /// <summary>Right before the page is shown, also when another one on top of it was closed.</summary>
    public virtual void BeforeShow() { }

    protected Category AddCategory(string title)
    {
        var category = new Category(title);
        categories.Add(category);
        return category;
    }

    protected void Remove(Category? category)
    {
        if (category != null) categories.Remove(category);
    }

    /// <summary>For headings that say how old a list is.</summary>
    protected static string Now => Time.Clock.GetLocalNow().ToString("[HH:mm:ss.ff]", System.Globalization.CultureInfo.InvariantCulture);
}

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

/// <summary>A line of a page.</summary>
public abstract class Row(string label)
{
    public string Label { get; } = label;

    /// <summary>What stands beside the label.</summary>
    public virtual string Value => "";
}

/// <summary>A text that may take several lines.</summary>
public sealed class TextRow(string text) : Row(text);

/// <summary>Does something when chosen.</summary>
/// <param name="icon">A sign in front of the label: action, delete or share.</param>
public sealed class ButtonRow(string label, string icon, Action pressed) : Row(label)
{
    public string Icon { get; } = icon;

    public void Press() => pressed();
}

/// <summary>A switch.</summary>
public sealed class CheckboxRow(string label, Func<bool> isOn, Action<bool> changed) : Row(label)
{
    public bool IsOn => isOn();

    public void Toggle() => changed(!IsOn);
}

/// <summary>A value by its name. One without a handler can only be read.</summary>
public sealed class InputRow(string label, string value, Action<string>? changed = null) : Row(label)
{
    private string value = value;

    public override string Value => value;

    public bool IsEditable => changed != null;

    /// <summary>Shows the new text once the handler has taken it.</summary>
    public void Change(string text)
    {
        changed?.Invoke(text);
        value = text;
    }
}
