/*
 * Turns the categories and rows that the console has found, or its log, into pieces of text on
 * numbered lines and columns, which the painter then draws. Of walks the rows from top to bottom,
 * and the private Put returns how many lines each took, which places the next one. Pieces that
 * carry their row are those that a click can find.
 */
namespace Vuro.ToolKit.DebugConsole;

/// <summary>Lays the page on top out as text.</summary>
public static class PageText
{
    /// <summary>A chosen value is shown in full up to here.</summary>
    private const int MostLines = 12;

    private const int Indent = 2, Gap = 2;

    /// <returns>The text, and the lines of the selected row.</returns>
    public static (TextBlock Text, Range Selected) Of(DeveloperConsole console, int columns)
    {
        var text = new TextBlock(columns);
        var selected = ..0;
        var line = 0;
        var valueColumn = ValueColumn(console, columns);
        foreach (var (category, rows) in console.Found)
        {
            if (category.Title != "")
            {
                if (line > 0) line++;
                text.Put(line++, 0, category.Title, Tone.Heading);
            }
            foreach (var row in rows)
            {
                var isSelected = row == console.Selected;
                var taken = Put(text, line, row, isSelected, valueColumn);
                if (isSelected) selected = line..(line + taken);
                line += taken;
            }
        }
        if (line == 0) text.Put(0, 0, "Nothing here has these words.", Tone.Dim);
        return (text, selected);
    }

    /// <summary>The newest lines of the log, the latest at the bottom.</summary>
    public static TextBlock OfLog(ConsoleLog log, int columns)
    {
        var text = new TextBlock(columns);
        var line = 0;
        foreach (var entry in log.Entries) line += text.Put(line, 0, entry.Text, ToneOf(entry.Level), mostLines: MostLines);
        return text;
    }

    public static Tone ToneOf(EngineLogLevel level) => level switch
    {
        EngineLogLevel.Message => Tone.Dim,
        EngineLogLevel.Warning => Tone.Warning,
        _ => Tone.Error,
    };

    private static int ValueColumn(DeveloperConsole console, int columns)
    {
        // Max fails on an empty sequence, hence the 0 for a page without input rows.
        var longest = console.Found.SelectMany(f => f.Rows).OfType<InputRow>().Select(r => r.Label.Length).DefaultIfEmpty(0).Max();
        // One column for the whole page keeps the values aligned. A longest label of 10 puts them
        // at 14, and half the width is the limit.
        return Math.Min(longest + Indent + Gap, columns / 2);
    }

    private static int Put(TextBlock text, int line, Row row, bool isSelected, int valueColumn)
    {
        switch (row)
        {
            case ButtonRow button:
                text.Put(line, Indent, button.Icon switch { "delete" => "×", "share" => "↗", _ => "›" }, button.Icon == "delete" ? Tone.Error : Tone.Heading, row);
                return text.Put(line, Indent + 2, row.Label, Tone.Plain, row);
            case CheckboxRow box:
                text.Put(line, Indent, box.IsOn ? "[x]" : "[ ]", box.IsOn ? Tone.Good : Tone.Dim, row);
                return text.Put(line, Indent + 4, row.Label, Tone.Plain, row);
            case InputRow:
                var isLong = row.Label.Length + Indent + Gap > valueColumn;
                // With values at column 40, a label of 50 is cut to 35 characters and "…", which
                // ends it two columns before the value. When selected it shows whole, and its
                // value moves one line down.
                var label = isLong && !isSelected ? row.Label[..(valueColumn - Indent - Gap - 1)] + "…" : row.Label;
                text.Put(line, Indent, label, Tone.Plain, row);
                var below = isLong && isSelected ? 1 : 0;
                return below + text.Put(line + below, valueColumn, row.Value, Tone.Value, row, isSelected ? MostLines : 1);
            default:
                // No row goes with this text, so a click on it chooses nothing.
                return text.Put(line, Indent, row.Label, Tone.Warning, mostLines: MostLines);
        }
    }
}
