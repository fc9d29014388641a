namespace Vuro.ToolKit.Preferences.Local;

/// <summary>
/// The toolkit's preferences, one store for the whole program. Nothing is saved by itself: change values, then
/// <see cref="Save"/>. What older versions stored under other file names stays readable.
/// </summary>
public static class LocalPrefs
{
    private const string FileName = "zvlocalprefs";

    /// <summary>A key takes its value from the first file that has it. Some names end in a blank.</summary>
    private static readonly string[] OlderFiles =
    [
        $"{FileName}.bytes ",
        "vuro.legacy.localprefs.localprefs.bytes",
        "vuro.legacy.localprefs.localprefs.bytes ",
        "vuro.toolkit.preferences.local.localprefs.bytes",
        "vuro.toolkit.preferences.local.localprefs.bytes ",
    ];

    private static LocalStorage? storage;

    static LocalPrefs() => StaticState.OnReset(static () => storage = null);

    public static LocalStorage Storage => storage ??= Open();

    public static bool Save(bool noBackupFlag = false) => Storage.Save(noBackupFlag);
    public static void Reset() => Storage.Reset();
    public static string? GetBy(string? key) => Storage.GetBy(key);
    public static void SetBy(string? key, string? value) => Storage.SetBy(key, value);
    public static bool GetInt(string key, out int value) => Storage.GetInt(key, out value);
    public static int GetInt(string key, int defaultValue = 0) => Storage.GetInt(key, defaultValue);
    public static void SetInt(string key, int value) => Storage.SetInt(key, value);
    public static float GetFloat(string key, float defaultValue = 0) => Storage.GetFloat(key, defaultValue);
    public static void SetFloat(string key, float value) => Storage.SetFloat(key, value);
    public static bool GetValue<T>(string key, out T? value) => Storage.GetValue(key, out value);
    public static void SetValue<T>(string key, T value) => Storage.SetValue(key, value);
    public static bool HasKey(string key) => Storage.HasKey(key);
    public static string[] Keys() => Storage.Keys();
    public static void DeleteKey(string key) => Storage.DeleteKey(key);

    private static LocalStorage Open()
    {
        var opened = new LocalStorage(FileName, autoSave: false);
        foreach (var file in OlderFiles) opened.Merge(Path.Combine(LocalStorage.PersistentDataPath, file));
        return opened;
    }
}
