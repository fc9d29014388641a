using Vuro.ToolKit.Preferences.Local;

namespace Vuro.ToolKit.Preferences.Shared;

/// <summary>Texts that all apps of the maker on this device have in common.</summary>
public interface ISharedPrefs
{
    void Set(string key, string value);

    /// <summary>Null for a key that no app has set.</summary>
    string? GetBy(string key);
}

/// <summary>Keeps them in a file that all of the maker's games on this computer read and write, also at the same time.</summary>
public sealed class LocalSharedPrefs : ISharedPrefs
{
    /// <summary>In milliseconds. Another game needs only some; one that hangs is not waited for.</summary>
    private const int Patience = 1000;

    public void Set(string key, string value)
    {
        using var turn = WaitForTurn();
        new SharedFile().SetBy(key, value);
    }

    public string? GetBy(string key) => new SharedFile().GetBy(key);

    /// <summary>Between reading the file and writing it again no other game may write.</summary>
    private static FileStream? WaitForTurn()
    {
        for (var end = Environment.TickCount64 + Patience; Environment.TickCount64 < end || !Host.MustAnswer; Thread.Sleep(5))
        {
            try
            {
                Directory.CreateDirectory(DataFolder.Shared);
                return new FileStream(Path.Combine(DataFolder.Shared, ".shared"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException)
            {
                // Another game has its turn.
            }
            catch (UnauthorizedAccessException)
            {
                break;
            }
        }
        return null;
    }

    /// <summary>Each reads the file as it is now.</summary>
    private sealed class SharedFile() : LocalStorage("shared", autoSave: true)
    {
        protected override string Folder => DataFolder.Shared;
    }
}
