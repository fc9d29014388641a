namespace Vuro.ToolKit.Scenario.Extensions;

using Vuro.ToolKit.Scenario.TextWithFields;

/// <summary>Looks into a player's script without running it.</summary>
public static class ScenarioExtensions
{
    private const string ObjectMark = "object=";

    /// <summary>The objects on the lines of a command and on the lines right under them that begin with one, each once.</summary>
    public static List<T?> GetAllObjectsForCommand<T>(this ScenarioPlayer player, string command) where T : EngineObject
    {
        var found = new List<T?>();
        var lines = player.TextWithFields.Lines;
        for (var i = 0; i < lines.Length; i++)
        {
            if (lines[i] is not { } line || !line.Contains($"{command} ") || !line.Contains("object")) continue;
            Add(line);
            for (var next = i + 1; next < lines.Length && lines[next]?.Trim().StartsWith($"{TextWithFields.MetaStart}&object", StringComparison.Ordinal) == true; next++)
                Add(lines[next]!);
        }
        return found;

        void Add(string line)
        {
            var target = player.GetObjectFromLine<T>(line);
            if (!found.Contains(target)) found.Add(target);
        }
    }

    /// <summary>The object of the line's first object field, if it is of that type.</summary>
    public static T? GetObjectFromLine<T>(this ScenarioPlayer player, string line) where T : EngineObject
    {
        var start = line.IndexOf(ObjectMark, StringComparison.Ordinal) + ObjectMark.Length;
        var end = start < ObjectMark.Length ? -1 : line.IndexOf(TextWithFields.MetaEnd, start);
        return end >= 0 && int.TryParse(line.AsSpan(start, end - start), NumberStyles.Integer, CultureInfo.InvariantCulture, out var slot) &&
            player.TextWithFields.Objects is { } objects && slot >= 0 && slot < objects.Length ? objects[slot, player.Object] as T : null;
    }
}
