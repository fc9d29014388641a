using System.Text.RegularExpressions;

namespace Vuro.ToolKit.Scenario.Stage;

using Vuro.ToolKit.Scenario.Extensions;

/// <summary>How a line becomes a command: variables, remarks, labels, and the word that names it.</summary>
public sealed partial class StageNested
{
    /// <summary>A line that holds it anywhere is passed over.</summary>
    public const char IgnoreEntrySymbol = '"';

    /// <summary>As the last word of a line: goes on with the block's next pass, leaves the block, or ends the thread.</summary>
    public const char ContinueSymbol = '<', BreakSymbol = '>', ReturnSymbol = '^';

    private const string AssignmentSign = ":=";

    /// <summary>An object variable that nobody has set.</summary>
    [GeneratedRegex(@"\{[^{}]*\}")] private static partial Regex ObjSubsRegex();

    [GeneratedRegex(@"\([^()]*\)")] private static partial Regex CommentsRegex();

    /// <summary>The stage of the line at the present position; none past the last one.</summary>
    private Stage? MakeStage()
    {
        exitSign = null;
        if (StageID >= Lines.Count) return null;
        var line = Lines[StageID];
        skipped.Line = line.Line;

        if (ReadLine(line) is not { } text) return skipped;
        if (ScenarioPlayer.PrintTrace && Host.IsDebugBuild) EngineLog.Message(AddTime(text), ScenarioPlayer);
        if (IsAssignment(line, text))
        {
            AssignVariable(text, line);
            return skipped;
        }
        var words = line.Words?.Text == text ? line.Words : line.Words = new LineWords(text);
        exitSign = words.Exit;

        if (ScenarioStages.StageInfo.TryGetValue(words.Command, out var command))
        {
            var stage = command.Creator(this, line);
            stage.Init(words.Command, words.Arguments);
            return stage.ScenarioThread == ScenarioThread ? stage : skipped;
        }
        if (StageMacro.Macros.TryGetValue(words.Command, out var macro)) return StageMacro.Call(this, macro, line, words.Arguments);
        ReportNotFound(line);
        return skipped;
    }

    /// <summary>
    /// The places of all lines below this one that run nothing, remarks and the objects under a command included.
    /// </summary>
    /// <param name="debugErrors">Also logs each word that is no command.</param>
    public List<int> CheckErrors(bool debugErrors)
    {
        var found = new List<int>();
        Check(Source!);
        return found;

        void Check(ScenarioEntry block)
        {
            foreach (var line in block.Subentries)
            {
                if (ReadLine(line) is { } text && !IsAssignment(line, text) && !IsKnown(new LineWords(text).Command))
                {
                    if (line.Line is { } number) found.Add(number);
                    if (debugErrors) ReportNotFound(line);
                }
                Check(line);
            }
        }
    }

    /// <summary>The message behind the time of day.</summary>
    public static string AddTime(string message)
    {
        var now = Time.Clock.GetLocalNow();
        return $"{now.Hour}:{now.Minute}:{now.Second}.{now.Millisecond}: {message}";
    }

    /// <summary>The text without object variables and, where they are remarks, without what stands in parentheses.</summary>
    internal static string WithoutObjects(string text, bool hasBracketComments) =>
        WithoutRemarks(text.Contains('{') ? ObjSubsRegex().Replace(text, " ") : text, hasBracketComments);

    /// <summary>The text without what stands in parentheses, where that is a remark.</summary>
    internal static string WithoutRemarks(string text, bool hasBracketComments) =>
        hasBracketComments && text.Contains('(') ? CommentsRegex().Replace(text, " ").Trim() : text;

    private static bool IsAssignment(ScenarioEntry line, string text) => line.Text.Contains(AssignmentSign) && text.Contains(AssignmentSign);

    private static bool IsKnown(string command) => ScenarioStages.StageInfo.ContainsKey(command) || StageMacro.Macros.ContainsKey(command);

    private void ReportNotFound(ScenarioEntry line)
    {
        var text = FillIn(line);
        if (text != "" && !text.IsScenarioComment())
            EngineLog.Error($"Line: {line.Line}, Command not found: {AddTime(text)} ({line.Place})", ScenarioPlayer);
    }

    /// <summary>The text to run, with variables filled in; none for a line that is passed over.</summary>
    private string? ReadLine(ScenarioEntry line)
    {
        if (line.Text.Contains(IgnoreEntrySymbol)) return null;
        var text = WithoutRemarks(FillIn(line), ScenarioPlayer.UseBracketComments);
        return ScenarioThread.GotoLabel == "" ? text : PassBy(text);
    }

    /// <summary>While a label is looked for, only that line runs, and blocks that may hold it.</summary>
    private string? PassBy(string text)
    {
        var label = ScenarioThread.GotoLabel;
        if (text.StartsWith(label, StringComparison.Ordinal) && (text.Length == label.Length || text[label.Length] == ' '))
        {
            ScenarioThread.SetGoto("", false);
            for (var block = this; block != null; block = block.ParentStage as StageNested) block.isPassedBy = false;
            return text.Length == label.Length ? null : text[(label.Length + 1)..];
        }
        return text == "nested" || text.StartsWith("nested ", StringComparison.Ordinal) ? text : null;
    }

    private string FillIn(ScenarioEntry line)
    {
        var text = line.Text;
        var sign = text.IndexOf(AssignmentSign, StringComparison.Ordinal) + AssignmentSign.Length;
        return sign < AssignmentSign.Length ? FillIn(text, line) : text[..sign] + FillIn(text[sign..], line);
    }

    private string FillIn(string text, ScenarioEntry line)
    {
        text = FillIn(text, Substitutes);
        text = FillIn(text, ScenarioPlayer.GlobalVars);
        text = FillIn(text, ScenarioPlayer.LocalValues);
        text = TakeObjects(text, line, ObjSubstitutes);
        text = TakeObjects(text, line, ScenarioPlayer.GlobalObjVars);
        text = TakeObjects(text, line, ScenarioPlayer.LocalObjectValues);
        return text.Contains('{') ? ObjSubsRegex().Replace(text, " ") : text;
    }

    private static string FillIn(string text, Dictionary<string, string>? variables)
    {
        if (variables == null) return text;
        foreach (var (key, value) in variables)
            if (key != "") text = text.Replace(key, value);
        return text;
    }

    private static string TakeObjects(string text, ScenarioEntry line, Dictionary<string, EngineObject?>? variables)
    {
        if (variables == null) return text;
        foreach (var (key, value) in variables)
        {
            if (key == "" || !text.Contains(key, StringComparison.Ordinal)) continue;
            text = text.Replace(key, " ");
            line.ObjectData = value;
        }
        return text;
    }

    /// <summary>Marks what ends once this line is done. "if" blocks end along with the block around them.</summary>
    private void Leave(char sign)
    {
        var mode = sign switch { ContinueSymbol => ExitMode.Continue, BreakSymbol => ExitMode.Break, _ => ExitMode.EndThread };
        for (var block = this; block != null; block = block.isIf ? block.ParentStage as StageNested : null) block.exitMode = mode;
    }
}
