using System.Text.RegularExpressions;

namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>Passes over lines until the one that begins with a label; "part1:3" is one of part1, part2 and part3.</summary>
[Stage("goto", Usage = "LABEL loop")]
public sealed partial class StageGoto : Stage
{
    [GeneratedRegex("^([^0-9]*)([0-9]+):([0-9]+)([^0-9]*)$")] private static partial Regex Choice();

    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageGoto().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        IsFinished = true;
        if (args.Length == 0) return;
        var (first, last, withNumber) = Read(args[0]);
        ScenarioThread.SetGoto(withNumber(Draw(first, last)), ArgsContain(args, "loop", 1), Source);
    }

    /// <summary>The lowest and the highest label that a text may stand for.</summary>
    internal static string[] LabelsOf(string text)
    {
        var (first, last, withNumber) = Read(text);
        return [withNumber(first), withNumber(last)];
    }

    private static (int First, int Last, Func<int, string> WithNumber) Read(string text) =>
        Choice().Match(text) is { Success: true, Groups: var parts } && parts[2].Value.AsInt() is { } first && parts[3].Value.AsInt() is { } last
            ? (first, last, number => $"{parts[1].Value}{number.AsText()}{parts[4].Value}")
            : (0, 0, _ => text);
}
