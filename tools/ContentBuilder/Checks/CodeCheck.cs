using System.Text.RegularExpressions;
using Game;

namespace Vuro.ContentBuilder.Checks;

/// <summary>
/// Texts and drawings that the game's code names must be there, and commands for scripts in a table. A drawing is known by its
/// place: a method or a table takes it as its "drawing".
/// </summary>
public sealed partial class CodeCheck(ProgramText program) : ContentCheck
{
    private const string English = "Texts/en.json";

    /// <param name="Name">What takes the drawing; of a table each row, which says "new".</param>
    /// <param name="Index">The drawing's place among what is handed over.</param>
    private sealed record Taker(string Type, string Name, int Index);

    [GeneratedRegex(@"(?<record>record )?(?<name>\w+)(?:<\w+>)?\((?<before>(?:[^()]|\([^()]*\))*)\bstring [dD]rawing\b")]
    private static partial Regex Declaration { get; }

    [GeneratedRegex("^(?:[dD]rawing: )?\"([^\"]+)\"$")]
    private static partial Regex Literal { get; }

    [GeneratedRegex(@"\G<[\w, ?.\[\]]+>")]
    private static partial Regex Generic { get; }

    /// <summary>Not one to which something is added.</summary>
    [GeneratedRegex("\"([a-z]+/)[A-Z][A-Z0-9_]*\"(?! \\+)")]
    private static partial Regex Term { get; }

    [GeneratedRegex(@"\[Stage\(""(?<word>[^""]+)""[^\n]*\]\s*public sealed class (?<type>\w+)")]
    private static partial Regex Command { get; }

    [GeneratedRegex(@"\btypeof\((?:\w+\.)*(\w+)\)")]
    private static partial Regex Listed { get; }

    public override void Check(ContentFiles all)
    {
        var takers = program.Game.Where(f => f.Text.Contains("string drawing") || f.Text.Contains("string Drawing"))
            .SelectMany(f => Declaration.Matches(f.Text).Select(d => d.Groups), (f, declared) =>
                new Taker(TypeIn(f), declared["record"].Success ? "new" : declared["name"].Value, declared["before"].Value.Count(',')))
            .Distinct().ToList();
        // The tools have a check of their own.
        var known = DrawingTool.All.SelectMany(t => t.Files).ToHashSet();
        var english = all.Read(English);
        var mistakes = new List<ContentException>();
        foreach (var file in program.Game)
        {
            foreach (var (drawing, place) in takers.SelectMany(t => DrawingsFor(t, file)))
                if (known.Add(drawing) && !all.Contains(drawing))
                    mistakes.Add(new ContentException($"there is no drawing {drawing}", file.LineAt(place), file.Path));
            foreach (Match term in Term.Matches(file.Text))
                if (!english.Contains(term.Value) && english.Contains(term.Groups[1].Value))
                    mistakes.Add(new ContentException($"{English} has no text {term.Value}", file.LineAt(term.Index), file.Path));
        }
        var listed = program.All.SelectMany(f => Listed.Matches(f.Text)).Select(m => m.Groups[1].Value).ToHashSet();
        foreach (var file in program.All)
            foreach (Match command in Command.Matches(file.Text))
                if (!listed.Contains(command.Groups["type"].Value))
                    mistakes.Add(new ContentException($"no table has the command \"{command.Groups["word"].Value}\": add its class to BuiltInStages.cs, or to ScenarioStages.cs of the game", file.LineAt(command.Index), file.Path));
        ContentException.Throw(mistakes);
    }

    private static string TypeIn(ProgramText.CodeFile file) => Path.GetFileName(file.Path).Split('.')[0];

    private static IEnumerable<(string File, int Place)> DrawingsFor(Taker taker, ProgramText.CodeFile file)
    {
        var call = TypeIn(file) == taker.Type ? taker.Name : taker.Name == "new" ? $"new {taker.Type}" : $"{taker.Type}.{taker.Name}";
        for (var at = 0; (at = file.Text.IndexOf(call, at, StringComparison.Ordinal)) >= 0;)
        {
            var isWhole = at > 0 && !char.IsLetterOrDigit(file.Text[at - 1]);
            at += call.Length;
            if (isWhole && ArgumentAt(file.Text, at, taker.Index) is { } argument && Literal.Match(argument) is { Success: true } text)
                yield return (text.Groups[1].Value is var name && name.Contains('/') ? $"art/{name}.svg" : $"art/interface/{name}.svg", at);
        }
    }

    /// <summary>One of the values that a call hands over.</summary>
    /// <param name="at">Right behind the name of what is called.</param>
    private static string? ArgumentAt(string text, int at, int index)
    {
        at += Generic.Match(text, at).Length;
        if (text[at] != '(') return null;
        var (start, depth, isQuoted) = (++at, 0, false);
        for (; at < text.Length; at++)
        {
            var sign = text[at];
            if (sign == '"') isQuoted = !isQuoted;
            if (isQuoted) continue;
            if (sign == '<') at += Math.Max(0, Generic.Match(text, at).Length - 1);
            depth += sign is '(' or '[' or '{' ? 1 : sign is ')' or ']' or '}' ? -1 : 0;
            if (depth > 0 || depth == 0 && sign != ',') continue;
            if (index-- == 0) return text[start..at].Trim();
            if (depth < 0) return null;
            start = at + 1;
        }
        return null;
    }
}
