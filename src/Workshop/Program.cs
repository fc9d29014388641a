/*
 * Starts the game with the developers' tools after rewriting the start arguments. Main takes out
 * its own --scene, fills in a data folder where none is named, and hands the rest to
 * Game.Program.Start. The last callback defines the workshop's scenes, then the chosen first one,
 * and then adds the tools.
 */
namespace Workshop;

/// <summary>The game with everything that developers use. Takes the game's start arguments, and some of its own.</summary>
internal static class Program
{
    private static int Main(string[] words)
    {
        // The words keep --help and go on to the game, whose part this text announces last.
        if (words.Any(static w => w is "--help" or "-h")) Console.WriteLine(Help);
        Action firstScene = static () => { };
        if (Array.IndexOf(words, "--scene") is >= 0 and var at)
        {
            var name = words.ElementAtOrDefault(at + 1);
            if (WorkshopScenes.All.FirstOrDefault(s => s.Name == name) is not { } chosen)
            {
                Console.Error.WriteLine($"--scene takes one of: {string.Join(", ", WorkshopScenes.All.Select(s => s.Name))}.");
                return 2;
            }
            firstScene = () => Scenes.Define(0, chosen.Name, chosen.Build);
            // The scene's arguments replace --scene and its name before --data is looked for, so a
            // scene can name a folder too.
            words = [.. words[..at], .. chosen.Arguments, .. words[(at + 2)..]];
        }
        // What is tried out here must not end up among a child's paintings.
        if (!words.Contains("--data")) words = ["--data", OwnFolder, .. words];
        return Game.Program.Start(["--debug", .. words], Tools.Bind, () =>
        {
            WorkshopScenes.Define();
            firstScene();
            Tools.Add(ServiceContainer.Project!, GameWindow.Current!);
        });
    }

    /// <summary>
    /// DoNotVerify gives the path even where the folder does not exist yet, instead of an empty
    /// string.
    /// </summary>
    private static string OwnFolder => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "zuna-workshop");

    private static string Help => $"""
        workshop: the game and its developers' tools. The key beside 1 opens the console.
        It has paintings and settings of its own, unless --data names the game's folder.

          --scene NAME          begin with one of the developers' scenes:
        {string.Join('\n', WorkshopScenes.All.Select(static s => $"                          {s.Name,-14} {s.About}"))}

        And all that the game takes:

        """;
}
