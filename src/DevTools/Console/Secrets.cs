namespace Vuro.ToolKit.DebugConsole;

/// <summary>Keeps what opens a door out of pictures and shared texts of the console.</summary>
public static class Secrets
{
    private static readonly string[] Words = ["token", "password", "secret"];

    /// <summary>A plain yes or no opens nothing.</summary>
    public static string Hide(string key, string value) =>
        value != "" && !bool.TryParse(value, out _) && Array.Exists(Words, w => key.Contains(w, StringComparison.OrdinalIgnoreCase)) ? "***" : value;
}
