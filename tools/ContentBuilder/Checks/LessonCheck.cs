using System.Text.RegularExpressions;
using Game;
using Newtonsoft.Json.Linq;
using Vuro.ToolKit.Enums;
using Vuro.ToolKit.Scenario.Extensions;
using Vuro.ToolKit.Scenario.Stage;
using Vuro.ToolKit.Scenario.TextWithFields;
using Vuro.ToolKit.Scenario.Utils;
using CharacterType = Game.ItemOrCharacterBehaviour.CharacterType;

namespace Vuro.ContentBuilder.Checks;

/// <summary>
/// Each line of a script is a command that the program knows, with what belongs to it. A lesson also paints the steps of its
/// drawing, all and no others, and ends with the number of its own animal or item.
/// </summary>
public sealed partial class LessonCheck(ProgramText program) : ContentCheck
{
    /// <summary>Files are checked side by side, but commands are gathered by one alone.</summary>
    static LessonCheck() => ScenarioStages.GatherStages();

    [GeneratedRegex("data-step=\"([^\"]*)\"")]
    private static partial Regex StepOfPart { get; }

    /// <summary>Not one that lies elsewhere in the scene: nothing lies below those of a lesson.</summary>
    [GeneratedRegex(@"«(?!\.\.|/)([^»]+)»")]
    private static partial Regex LessonObject { get; }

    /// <param name="Command">Its first word; where a line only names more objects, that of the one above.</param>
    private sealed record Line(int Number, string Text, string Command, string[] Words)
    {
        public IEnumerable<string> Objects => LessonObject.Matches(Text).Select(m => m.Groups[1].Value);
    }

    public override bool Takes(SourceFile file) => file.Path.StartsWith("Resources/") && file.Extension == ScenarioText.Extension;

    public override void Check(SourceFile file, ContentFiles all)
    {
        var lines = LinesOf(file.Text).ToList();
        var isLesson = file.Path.StartsWith("Resources/Lessons/");
        var painted = Enum.GetValues<CharacterType>().FirstOrDefault(kind => isLesson && ItemOrCharacterBehaviour.FileNameOf(kind) == file.Name);
        Demand(!isLesson || painted != CharacterType.Null, $"CharacterType.cs names no animal or item for '{file.Name}'");
        var drawing = $"art/{file.Name.Split('-')[0]}/{file.Name}.svg";
        var drawn = painted != CharacterType.Null && all.Contains(drawing) ? all.Read(drawing) : null;
        var steps = drawn == null ? [] : StepOfPart.Matches(drawn).Select(m => m.Groups[1].Value).Distinct().Order().ToList();

        var problems = ScenarioCheck.Run(ScenarioText.Read(file.Text, file.Name), mustEnd: false, program.Commands);
        ContentException.Gather<Action>(
        [
            () => ContentException.Gather(problems, problem => Demand(false, problem.Text, problem.Line)),
            () => ContentException.Gather(lines, line => CheckSound(line, all)),
            () => ContentException.Gather(lines, line => CheckTrigger(line, file.Name.Contains('-'), all)),
            () => ContentException.Gather(drawn == null ? [] : lines, line => CheckObjects(line, drawing, drawn!, steps)),
        ], check => check());
        // Only of a lesson without misspelt lines can one say what it lacks.
        if (painted != CharacterType.Null) CheckWhole(lines, painted, drawing, steps);
    }

    /// <summary>All but remarks.</summary>
    private static IEnumerable<Line> LinesOf(string text)
    {
        var (number, command) = (0, "");
        foreach (var line in text.Split('\n'))
        {
            number++;
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (words.Length == 0 || line.IsScenarioComment() || line.Contains('"')) continue;
            if (words[0][0] is not ('«' or '{')) command = words[0].ToLowerInvariant();
            yield return new Line(number, line, command, words);
        }
    }

    private static void CheckSound(Line line, ContentFiles all)
    {
        // Variables and objects are known only while the lesson runs.
        if (line.Words is not [var command, var sound, ..] || sound.IndexOfAny(['[', '{', '«', '=']) >= 0) return;
        if (command == "sound") DemandSound($"Sounds/{sound}", all, line.Number);
        if (command == "voice" && !Enum.GetNames<QuentaAppUILang>().Any(language => HasSound($"Sounds/{language}/{sound}", all))) DemandSound($"Sounds/en/{sound}", all, line.Number);
    }

    private static void CheckTrigger(Line line, bool isItem, ContentFiles all)
    {
        if (line.Words is not ["trigger", var name, ..] || name.IndexOfAny(['[', '{', '«']) >= 0) return;
        var controller = $"clips/controllers/{(isItem && !line.Text.Contains("{character}") ? "item" : "character")}.json";
        if (!all.Contains(controller)) return;
        var known = JToken.Parse(all.Read(controller))["triggers"]!.Select(t => (string)t!).ToList();
        Demand(known.Contains(name), $"{controller} has no trigger '{name}'; there are {string.Join(", ", known)}", line.Number);
    }

    private static void CheckObjects(Line line, string drawing, string drawn, List<string> steps)
    {
        var others = new[] { LessonNames.AllParts, LessonNames.Figure, LessonNames.Face }.Where(n => n != LessonNames.Face || drawn.Contains($"id=\"{n}\"")).ToList();
        foreach (var name in line.Objects.Except(steps.Select(LessonNames.Step)))
        {
            if (name.StartsWith(LessonNames.Step(""))) Demand(false, $"{drawing} has no part with data-step=\"{name[LessonNames.Step("").Length..]}\"", line.Number);
            Demand(others.Contains(name), $"there is no «{name}» here; there are {List(steps.Select(LessonNames.Step).Concat(others))}", line.Number);
            Demand(line.Command != "paint", $"a lesson does not paint «{name}» but {List(steps.Select(LessonNames.Step))}", line.Number);
        }

        static string List(IEnumerable<string> names) => string.Join(", ", names.Select(n => $"«{n}»"));
    }

    private static void CheckWhole(List<Line> lines, CharacterType painted, string drawing, List<string> steps)
    {
        var end = $"endpaint {(int)painted}";
        foreach (var line in lines.Where(l => l.Command == "endpaint"))
            Demand(line.Words is [_, var number, ..] && number == $"{(int)painted}", $"'{painted}' has the number {(int)painted}: write \"{end}\"", line.Number);
        var seen = lines.Where(l => l.Command == "paint").SelectMany(l => l.Objects).ToHashSet();
        foreach (var step in steps.Select(LessonNames.Step))
            Demand(seen.Contains(step), $"the lesson never says \"paint «{step}»\", but {drawing} has such parts");
        foreach (var needed in new[] { end, "end" })
            Demand(lines.Exists(l => l.Command == needed.Split(' ')[0]), $"the lesson never says \"{needed}\"", lines.LastOrDefault()?.Number ?? 0);
    }
}
