using static Game.ItemOrCharacterBehaviour;

namespace Game;

/// <summary>How often the child has drawn or played with each animal and item; a file of its own keeps it.</summary>
public sealed class MiniGameCounts
{
    private readonly SortedDictionary<CharacterType, int> counts = [];

    private sealed class Stored
    {
        public CharacterType[] keys = [];
        public int[] values = [];
    }

    /// <summary>-1 for one that was never used.</summary>
    public int GetCount(CharacterType character) => counts.GetValueOrDefault(character, -1);

    public int Add(CharacterType character) => counts[character] = counts.GetValueOrDefault(character) + 1;

    public void Load(string path)
    {
        var stored = JsonRecords.Read<Stored>(SafeFile.ReadText(path)) ?? new Stored();
        foreach (var (character, count) in stored.keys.Zip(stored.values)) counts[character] = count;
    }

    public void Save(string path) => SafeFile.Write(path, JsonRecords.Write(new Stored { keys = [.. counts.Keys], values = [.. counts.Values] }));
}
