namespace Workshop;

/// <summary>The game with everything that developers use. Takes the game's start arguments, and --scene NAME for a scene of its own.</summary>
internal static class Program
{
    private static int Main(string[] words)
    {
        var at = Array.IndexOf(words, "--scene");
        if (at < 0) return Game.Program.Start(words);
        var name = words.ElementAtOrDefault(at + 1);
        if (name == null || !WorkshopScenes.All.TryGetValue(name, out var build))
        {
            Console.Error.WriteLine($"--scene takes one of: {string.Join(", ", WorkshopScenes.All.Keys)}.");
            return 2;
        }
        return Game.Program.Start([.. words[..at], .. words[(at + 2)..]], () => Vuro.Engine.Scenes.Define(0, name, build));
    }
}
