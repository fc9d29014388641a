namespace Vuro.Engine;

/// <summary>Where the program keeps what outlives it: paintings, preferences, logs. The host may choose another place before it is used.</summary>
public static class DataFolder
{
    private static string? path, shared;

    /// <summary>An absolute path; the folder exists once it was asked for.</summary>
    public static string Path
    {
        get => Directory.CreateDirectory(path ??= Default).FullName;
        set => path = value;
    }

    /// <summary>For what all of the maker's games on this computer have in common; the same folder until the host names another.</summary>
    public static string Shared
    {
        get => shared ?? Path;
        set => shared = value;
    }

    /// <summary>The user's own place for the data of programs.</summary>
    public static string OfAllPrograms => Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);

    private static string Default => System.IO.Path.Combine(OfAllPrograms, "vuro");

    internal static void Forget() => path = shared = null;
}
