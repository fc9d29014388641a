namespace Vuro.ToolKit.Scenario.Utils;

using Vuro.ToolKit.Scenario.Commands;
using Vuro.ToolKit.Scenario.Extensions;
using Vuro.ToolKit.Scenario.TextWithFields;

/// <summary>
/// Finds mistakes in a script without running it: unknown words, wrong arguments, lines that never run, labels and objects
/// that are nowhere, and a missing "end". The commands of all modules must be registered before.
/// </summary>
public sealed class ScenarioCheck
{
    private static readonly string[] ConditionSigns = [">", ">=", "<", "<=", "=", "<>", "==", "!="];
    private static readonly string[] Blocks = ["nested", "if", "macro"];

    private readonly List<ScenarioProblem> problems = [];
    private readonly List<ScenarioEntry> lines = [];
    private readonly Dictionary<string, string[]> macros = [];
    private readonly IReadOnlyDictionary<string, string?> usages;
    private readonly bool hasBracketComments, hasHome;

    private ScenarioCheck(TextWithFieldsAsset script, SceneObject? home, bool hasBracketComments, IReadOnlyDictionary<string, string?>? usages = null)
    {
        this.hasBracketComments = hasBracketComments;
        this.usages = usages ?? new Dictionary<string, string?>();
        hasHome = home != null;
        var root = new ScenarioEntry();
        ScenarioParser.Parse(script, home, root);
        Collect(root);
        CheckBlock(root, []);
    }

    /// <param name="mustEnd">Whoever waits for this script waits for its "end".</param>
    /// <param name="usages">What may follow the commands that are not registered, where the program itself does not run; see <see cref="StageUsage"/>.</param>
    public static IReadOnlyList<ScenarioProblem> Run(TextWithFieldsAsset script, bool mustEnd = true, IReadOnlyDictionary<string, string?>? usages = null) =>
        new ScenarioCheck(script, null, false, usages).Finish(script, mustEnd);

    /// <summary>Also looks whether the objects that the script of a player names are there.</summary>
    public static IReadOnlyList<ScenarioProblem> Run(ScenarioPlayer player, bool mustEnd = true) =>
        player.SourceCode is { } script ? new ScenarioCheck(script, player.Object, player.UseBracketComments).Finish(script, mustEnd)
            : [new ScenarioProblem(player.Object.Name, 1, "the player has no script")];

    private IReadOnlyList<ScenarioProblem> Finish(TextWithFieldsAsset script, bool mustEnd)
    {
        if (mustEnd && !lines.Exists(l => WordsOf(l).Command is "end" or "End"))
            problems.Add(new ScenarioProblem(script.Name, script.Lines.Length, "the script never says \"end\""));
        return problems;
    }

    private void Collect(ScenarioEntry block)
    {
        foreach (var line in block.Subentries)
        {
            lines.Add(line);
            if (WordsOf(line) is { Command: "macro", Arguments: [var name, .. var parameters] }) macros[name] = parameters;
            Collect(line);
        }
    }

    /// <param name="parameters">Those of the macro that the line belongs to. They stay, also in braces.</param>
    private LineWords WordsOf(ScenarioEntry line, params string[] parameters)
    {
        if (line.Text.StartsWith("macro ", StringComparison.Ordinal)) return new(StageNested.WithoutRemarks(line.Text, hasBracketComments));
        var text = parameters.Aggregate(line.Text, static (text, p) => p.StartsWith('{') ? text.Replace(p, p.Replace('{', '[')) : text);
        return new(StageNested.WithoutObjects(text, hasBracketComments));
    }

    private void CheckBlock(ScenarioEntry block, string[] parameters)
    {
        foreach (var line in block.Subentries)
        {
            if (hasHome && line is { HasObjectField: true, ObjectData: null }) Complain(line, "the object is not there");
            var words = WordsOf(line, parameters);
            if (words.Text.Contains(StageNested.IgnoreEntrySymbol)) continue;
            if (words.Text.Contains(":="))
            {
                if (line.Text.Split(":=")[0].Trim(' ', '$') == "") Complain(line, "there is no name before \":=\"");
                continue;
            }
            CheckCommand(line, words, word => word.Contains('[') || Array.Exists(parameters, p => word.Contains(p)));

            if (Array.IndexOf(Blocks, words.Command) < 0) CheckTargets(line, words.Command);
            else CheckBlock(line, words is { Command: "macro", Arguments: [_, .. var own] } ? [.. own.Select(static p => p.Split('=')[0])] : parameters);
        }
    }

    private void CheckCommand(ScenarioEntry line, LineWords words, Func<string, bool> isOpen)
    {
        var (command, args) = (words.Command, words.Arguments);
        if (IsCommand(command))
        {
            var info = ScenarioStages.StageInfo.GetValueOrDefault(command);
            if ((info?.Usage ?? usages.GetValueOrDefault(command)) is { } usage)
                foreach (var mistake in new StageUsage(usage).FindMistakes(args, HasObject(line), isOpen))
                    Complain(line, $"\"{command}\": {mistake}");
            if (info?.Targets is { } type)
                foreach (var target in line.TargetLines.Prepend(line))
                    if (target.ObjectData is SceneObject named && !HasComponent(named, type))
                        Complain(target, $"\"{command}\" cannot work on {named.Name}, which has no {type.Name}");
            if (command == "if" && (args.Length is not (1 or 3) || args.Length == 3 && !isOpen(args[1]) && !ConditionSigns.Contains(args[1])))
                Complain(line, "\"if\" takes a number, or two values with a sign between them");
            if (command == "goto" && args.Length > 0 && !isOpen(args[0])) CheckLabel(line, args[0]);
        }
        else if (macros.TryGetValue(command, out var parameters))
        {
            if (args.Length > parameters.Length) Complain(line, $"\"{command}\" takes {parameters.Length} values, not {args.Length}");
            else if (parameters.Skip(args.Length).FirstOrDefault(static p => !p.Contains('=')) is { } missing) Complain(line, $"\"{command}\": {missing} is missing");
        }
        else if (line.Text.IsScenarioComment())
        {
            if (words.Exit is { } sign && args.Length > 0) Complain(line, $"the remark ends in \"{sign}\", which acts as after any command");
        }
        else if (command != "")
        {
            if (!isOpen(command)) Complain(line, $"there is no command \"{command}\"; a label begins with a remark sign, as in \";{command}\"");
        }
        else if (words.Exit is { } sign) Complain(line, $"write \"; {sign}\", or put the sign behind a command");
        else if (line.HasObjectField) Complain(line, "the object belongs to no command");
    }

    private bool IsCommand(string word) => ScenarioStages.StageInfo.ContainsKey(word) || usages.ContainsKey(word);

    private static bool HasObject(ScenarioEntry line) =>
        line.HasObjectField || line.Text.Contains('{') || line.TargetLines.Any(static l => l.HasObjectField || l.Text.Contains('{'));

    private static bool HasComponent(SceneObject target, Type type) =>
        (target.GetComponent<SceneObjectGroup>() is { } group ? group.FilteredChildren() : [target.Transform]).Any(t => t.Object.GetComponent(type) != null);

    private void CheckTargets(ScenarioEntry command, string name)
    {
        foreach (var line in command.TargetLines)
        {
            if (hasHome && line is { HasObjectField: true, ObjectData: null }) Complain(line, "the object is not there");
            if (!line.HasObjectField && IsCommand(WordsOf(line).Command)) Complain(line, $"the line stands under \"{name}\" and never runs");
        }
    }

    private void CheckLabel(ScenarioEntry line, string label)
    {
        foreach (var name in StageGoto.LabelsOf(label).Distinct())
            if (!lines.Exists(l => l.Text == name || l.Text.StartsWith(name + " ", StringComparison.Ordinal)))
                Complain(line, $"there is no label \"{name}\" to go to");
    }

    private void Complain(ScenarioEntry line, string text) => problems.Add(new ScenarioProblem(line.Script, line.Line!.Value + 1, text));
}

/// <summary>A mistake in a script.</summary>
/// <param name="Line">Counted from 1.</param>
public readonly record struct ScenarioProblem(string Script, int Line, string Text)
{
    public override string ToString() => $"{Script}:{Line}: {Text}";
}
