namespace Vuro.Engine;

/// <summary>Where the built game data lies: the nearest folder "content" beside the program or above it.</summary>
public static class ContentFolder
{
    private static readonly string Built = Find();

    static ContentFolder() => StaticState.OnReset(static () => Path = Built);

    public static string Path { get; set; } = Built;

    private static string Find()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            var content = System.IO.Path.Combine(folder.FullName, "content");
            if (Directory.Exists(content)) return content;
        }
        return System.IO.Path.Combine(AppContext.BaseDirectory, "content");
    }
}
