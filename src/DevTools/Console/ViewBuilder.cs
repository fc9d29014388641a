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
