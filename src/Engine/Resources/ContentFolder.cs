namespace Vuro.Engine;

/// <summary>Where the built game data lies: the nearest folder "content" beside the program or above it.</summary>
public static class ContentFolder
{
    // Other things have a folder of that name, too.
    private static readonly string Built = System.IO.Path.GetDirectoryName(Find("content/Resources")) ?? System.IO.Path.Combine(AppContext.BaseDirectory, "content");

    static ContentFolder() => StaticState.OnReset(static () => Path = Built);

    public static string Path { get; set; } = Built;

    /// <summary>The nearest folder of a name beside the program or above it.</summary>
    public static string? Find(string name)
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            var found = System.IO.Path.Combine(folder.FullName, name);
            if (Directory.Exists(found)) return found;
        }
        return null;
    }
}
