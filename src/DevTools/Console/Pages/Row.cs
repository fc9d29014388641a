namespace Vuro.ToolKit.DebugConsole;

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
