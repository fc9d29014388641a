namespace Vuro.Engine;

/// <summary>Where the program keeps what outlives it: paintings, preferences, logs. The host may choose another place before it is used.</summary>
public static class DataFolder
{
    private static string? path;

    /// <summary>An absolute path; the folder exists once it was asked for.</summary>
    public static string Path
    {
        get => Directory.CreateDirectory(path ??= Default).FullName;
        set => path = value;
    }

    private static string Default =>
        System.IO.Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "vuro");

    internal static void Forget() => path = null;
}
