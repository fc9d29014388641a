namespace Vuro.ToolKit.Scenario.Utils;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>
/// What may follow a command word, written as people read it: NAME is a word that must be there, [NAME] one that may, both at
/// their place; "loop" is a flag and "group=" a named argument, both anywhere; "#" behind any of them asks for a number;
/// "..." takes whatever comes, and "◆" asks for an object on the line or under it.
/// </summary>
public sealed class StageUsage
{
    private readonly List<(string Name, bool IsOptional, bool IsNumber)> places = [];
    private readonly Dictionary<string, bool> named = [];
    private readonly HashSet<string> flags = [];
    private readonly bool takesMore, needsObject;

    public StageUsage(string usage)
    {
        foreach (var word in usage.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var name = word.Trim('[', ']', '#');
            var isNumber = word.Contains('#');
            if (word == "...") takesMore = true;
            else if (word == "◆") needsObject = true;
            else if (name.EndsWith('=')) named.Add(name, isNumber);
            else if (name == name.ToUpperInvariant()) places.Add((name, word.StartsWith('['), isNumber));
            else flags.Add(name);
        }
    }

    private string Choice => flags.Count + named.Count == 0 ? "" : $"; there are {string.Join(", ", [.. named.Keys, .. flags])}";

    /// <summary>What is wrong with the words after a command.</summary>
    /// <param name="isOpen">True for a word that gets its value only when the line runs.</param>
    public IEnumerable<string> FindMistakes(string[] args, bool hasObject, Func<string, bool> isOpen)
    {
        if (needsObject && !hasObject)
        {
            // Its name may stand there as plain words.
            yield return "there is no object to work on; it is written «name»";
            yield break;
        }
        for (var i = 0; i < args.Length; i++)
        {
            var word = args[i];
            var isNamed = named.TryGetValue(word[..(word.IndexOf('=') + 1)], out var isNumber);
            if (i < places.Count && !(places[i].IsOptional && (isNamed || flags.Contains(word))))
            {
                if (places[i].IsNumber && !isOpen(word) && !Stage.ParseFloat(word, out _)) yield return $"{places[i].Name} must be a number, not \"{word}\"";
            }
            else if (isNamed)
            {
                if (isNumber && !isOpen(word) && !Stage.ParseFloat(word[(word.IndexOf('=') + 1)..], out _)) yield return $"\"{word}\" must give a number";
            }
            else if (!takesMore && !flags.Contains(word) && !isOpen(word)) yield return $"\"{word}\" means nothing here{Choice}";
        }
        if (args.Length < places.Count && !places[args.Length].IsOptional) yield return $"{places[args.Length].Name} is missing";
    }
}
