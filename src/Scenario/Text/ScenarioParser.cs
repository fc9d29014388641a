/*
 * Each line of a script becomes a ScenarioEntry, hung below the nearest earlier entry that is
 * indented less. Parse walks the lines in order and keeps the chain of open entries on a stack,
 * while ReadLine measures the indentation, strips the fields and picks the object slot. New
 * entries are added to whatever the root already holds.
 */
using System.Text;

namespace Vuro.ToolKit.Scenario.Utils;

using Vuro.ToolKit.Scenario.TextWithFields;

/// <summary>Turns the lines of a script into a tree by their indentation.</summary>
internal static class ScenarioParser
{
    /// <summary>Fills the root. Fields are dropped from the text; only those that name an object mean something.</summary>
    /// <param name="home">The scene object from which the object fields are looked up; without one they stay unresolved.</param>
    public static void Parse(TextWithFieldsAsset script, SceneObject? home, ScenarioEntry root)
    {
        // The root sits at -1, below the smallest possible indentation of 0, so it is not popped
        // and Peek finds a parent.
        var open = new Stack<(ScenarioEntry Entry, int Indentation)>([(root, -1)]);
        var lines = script.Lines;
        for (var i = 0; i < lines.Length; i++)
        {
            // A skipped line leaves the stack alone, so a blank line does not end a block.
            if (ReadLine(lines[i], i, script, home) is not var (entry, indentation)) continue;
            while (indentation < open.Peek().Indentation) open.Pop();
            // An equal indentation means a sibling, so that entry is closed too. With indentations
            // 0, 4, 2 the third line closes the 4 and becomes a second child of the 0.
            if (indentation == open.Peek().Indentation) open.Pop();
            open.Peek().Entry.Subentries.Add(entry);
            open.Push((entry, indentation));
        }
    }

    private static (ScenarioEntry Entry, int Indentation)? ReadLine(string? line, int number, TextWithFieldsAsset script, SceneObject? home)
    {
        if (line == null) return null;
        var text = new StringBuilder(line.Length);
        int? slot = null;
        var indentation = 0;
        var isAtStart = true;
        int length;
        for (var at = 0; at < line.Length; at += length)
        {
            length = TextWithFields.ElementLength(line, at);
            if (length > 1 && line[at] == TextWithFields.MetaStart)
            {
                var field = line.Substring(at, length);
                // Other fields vanish without ending the indentation; continue still advances by
                // the field's length.
                if (!TextWithFields.IsTag(field, TextWithFields.TagObject)) continue;
                isAtStart = false;
                // A number that is malformed or out of range keeps the slot found before; among
                // valid ones the last wins.
                if (int.TryParse(TextWithFields.GetMetaData(field), NumberStyles.Integer, CultureInfo.InvariantCulture, out var index) &&
                    index >= 0 && index < script.Objects?.Length) slot = index;
            }
            else if (isAtStart && char.IsWhiteSpace(line[at])) indentation++;
            else
            {
                isAtStart = false;
                text.Append(line, at, length);
            }
        }
        // Nothing but whitespace and dropped fields makes no entry, whereas an object field alone
        // makes one with empty text.
        if (isAtStart) return null;
        // HasObjectField tells a field whose object was not found, or had no home, from a line
        // without a usable field.
        return (new ScenarioEntry
        {
            ValueData = text.ToString(),
            ObjectData = slot is { } found && home != null ? script.Objects![found, home] : null,
            Line = number,
            Script = script.Name,
            HasObjectField = slot != null,
        }, indentation);
    }
}
