namespace Vuro.ToolKit.DebugConsole;

/// <summary>Text in lines and columns, as a terminal has it.</summary>
public sealed class TextBlock(int columns)
{
    private readonly List<Piece> pieces = [];

    /// <param name="Row">What a click on the line means.</param>
    public readonly record struct Piece(int Line, int Column, string Text, Tone Tone, Row? Row);

    public IReadOnlyList<Piece> Pieces => pieces;
    public int Columns { get; } = Math.Max(columns, 1);
    public int LineCount { get; private set; }

    /// <summary>Cuts what is too long, unless it may take more lines.</summary>
    /// <returns>The number of lines it takes.</returns>
    public int Put(int line, int column, string text, Tone tone, Row? row = null, int mostLines = 1)
    {
        var room = Math.Max(Columns - column, 1);
        var taken = 0;
        foreach (var part in text.ReplaceLineEndings("\n").TrimEnd('\n').Split('\n'))
        {
            var at = 0;
            do
            {
                var isLast = taken == mostLines - 1;
                var length = LengthOfLine(part, at, room, isLast);
                var isCut = isLast && at + length < part.Length;
                pieces.Add(new Piece(line + taken, column, isCut ? part.Substring(at, length - 1) + "…" : part.Substring(at, length), tone, row));
                at += length;
                taken++;
                LineCount = Math.Max(LineCount, line + taken);
                if (taken == mostLines) return taken;
            }
            while (at < part.Length);
        }
        return taken;
    }
    /// <summary>Breaks between words, unless one is very long.</summary>
    private static int LengthOfLine(string text, int from, int room, bool fillsLine)
    {
        if (text.Length - from <= room) return text.Length - from;
        var gap = fillsLine ? -1 : text.LastIndexOf(' ', from + room - 1, room * 2 / 5);
        return gap > from ? gap + 1 - from : room;
    }
}

/// <summary>What a piece of the console's text is, for its colour.</summary>
public enum Tone { Plain, Dim, Faint, Heading, Value, Good, Warning, Error }
