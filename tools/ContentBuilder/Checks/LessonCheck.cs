using System.Text.RegularExpressions;
using Game;
using CharacterType = Game.ItemOrCharacterBehaviour.CharacterType;

namespace Vuro.ContentBuilder.Checks;

/// <summary>A lesson paints the steps of its drawing, all and no others, plays sounds that are there, and ends with the number of its own animal or item.</summary>
public sealed partial class LessonCheck : ContentCheck
{
    [GeneratedRegex("data-step=\"([^\"]*)\"")]
    private static partial Regex StepOfPart { get; }

    [GeneratedRegex("«step ([^»]*)»")]
    private static partial Regex StepOfLesson { get; }

    public override bool Takes(SourceFile file) => file.Path.StartsWith("Resources/Lessons/") && file.Extension == ".scenario";

    public override void Check(SourceFile file, ContentFiles all)
    {
        var painted = Enum.GetValues<CharacterType>().FirstOrDefault(kind => ItemOrCharacterBehaviour.FileNameOf(kind) == file.Name);
        if (painted == CharacterType.Null) return;
        var lines = Encoding.UTF8.GetString(file.Bytes).Split('\n');
        var drawing = $"art/{file.Name.Split('-')[0]}/{file.Name}.svg";
        if (all.Contains(drawing)) CheckSteps(lines, drawing, [.. StepOfPart.Matches(all.Read(drawing)).Select(m => m.Groups[1].Value).Distinct().Order()]);

        var end = $"endpaint {(int)painted}";
        for (var i = 0; i < lines.Length; i++)
        {
            var words = lines[i].Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            // Variables and objects are known only while the lesson runs.
            if (words is ["sound", var sound, ..] && sound.IndexOfAny(['[', '{', '«']) < 0) DemandSound($"Sounds/{sound}", all, i + 1);
            if (IsCommand(lines[i], "endpaint"))
                Demand(words is [_, var number, ..] && number == $"{(int)painted}", $"'{painted}' has the number {(int)painted}: write \"{end}\"", i + 1);
        }
        foreach (var needed in new[] { end, "end" })
            Demand(Array.Exists(lines, l => IsCommand(l, needed.Split(' ')[0])), $"the lesson never says \"{needed}\"", lines.Length);
    }

    private static void CheckSteps(string[] lines, string drawing, string[] steps)
    {
        var (seen, isPaint) = (new HashSet<string>(), false);
        for (var i = 0; i < lines.Length; i++)
        {
            // Indented lines name more objects for the command above them.
            if (!char.IsWhiteSpace(lines[i].FirstOrDefault(' '))) isPaint = IsCommand(lines[i], "paint");
            foreach (var step in StepOfLesson.Matches(lines[i]).Select(m => m.Groups[1].Value))
            {
                Demand(steps.Contains(step), $"{drawing} has no part with data-step=\"{step}\"", i + 1);
                if (isPaint) seen.Add(step);
            }
        }
        foreach (var step in steps) Demand(seen.Contains(step), $"the lesson never says \"paint «step {step}»\", but {drawing} has such parts");
    }

    private static bool IsCommand(string line, string command) => line.Trim().Split(' ')[0].Equals(command, StringComparison.OrdinalIgnoreCase);
}
