namespace Vuro.ToolKit.Scenario.Utils;

/// <summary>A line taken apart: the command word and what follows it.</summary>
internal sealed class LineWords
{
    public static readonly char[] Delimiters = [' ', '\r', '\n', '\t'];

    public LineWords(string text)
    {
        Text = text;
        var words = text.Split(Delimiters, StringSplitOptions.RemoveEmptyEntries);
        if (words.Length == 0) return;
        Exit = words[^1] is [StageNested.ContinueSymbol or StageNested.BreakSymbol or StageNested.ReturnSymbol] sign ? sign[0] : null;
        if (Exit != null) words = words[..^1];
        if (words.Length == 0) return;
        Command = words[0];
        Arguments = words[1..];
    }

    public string Text { get; }

    /// <summary>Empty when there is none.</summary>
    public string Command { get; } = "";

    public string[] Arguments { get; } = [];

    /// <summary>The sign at the end of the line that leaves the block, if any: "&lt;" for its next pass, "&gt;" for good, "^" with the whole thread.</summary>
    public char? Exit { get; }
}
