namespace Vuro.ToolKit.DebugConsole;

/// <summary>The first page: all commands and switches by their paths.</summary>
public sealed class MenuViewBuilder() : ViewBuilder("Console")
{
    /// <param name="path">Its part before the first slash is the heading that it stands under.</param>
    public void Add(string path, Action execute)
    {
        var (heading, name) = Split(path);
        heading.AddButton(name, "action", execute);
    }

    public void AddSwitch(string path, IConsoleSwitch target, Action changed)
    {
        var (heading, name) = Split(path);
        heading.AddCheckbox(name, () => target.IsOn, isOn =>
        {
            target.IsOn = isOn;
            changed();
        });
    }

    private (Category Heading, string Name) Split(string path)
    {
        var parts = path.Split('/', 2);
        return (Categories.FirstOrDefault(c => c.Title == parts[0]) ?? AddCategory(parts[0]), parts[^1]);
    }
}
