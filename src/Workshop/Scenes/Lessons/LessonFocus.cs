/*
 * Finds the objects that a lesson's camera looks at in the end, by reading the lines of its
 * script. Of searches backwards for the last camera command, then collects from there on, and
 * NumberIn takes from each line the number under which the script keeps the object. Without a
 * script or such a command the list is empty.
 */
using System.Globalization;
using Vuro.ToolKit.Scenario;
using Vuro.ToolKit.Scenario.TextWithFields;
using Vuro.ToolKit.Scenario.Utils;

namespace Workshop;

/// <summary>Reads from a lesson what its last picture shows.</summary>
public static class LessonFocus
{
    private const string Command = "focuson", ObjectMark = "object=";

    /// <summary>The objects of the last line that moves the camera, and of the lines that name more of them.</summary>
    public static List<SceneObject> Of(ScenarioPlayer lesson)
    {
        var found = new List<SceneObject>();
        if (lesson.SourceCode is not { Objects: { } objects } script) return found;
        var lines = Array.ConvertAll(script.Lines, static l => l ?? "");
        // The first line is never one.
        var at = lines.Length - 1;
        while (at > 0 && !(lines[at].Contains(Command) && !lines[at].Contains('"'))) at--;
        if (at <= 0) return found;
        // The command itself may contain spaces, but a following line counts only without them;
        // the first line without a number ends the list.
        for (var i = at; i < lines.Length && (i == at || !lines[i].Trim().Contains(' ')) && NumberIn(lines[i]) is { } number; i++)
        {
            if (number >= objects.Length || objects[number, lesson.Object] is not SceneObject target)
            {
                EngineLog.Error("<color=red>Can't find: object on last focuson!</color>");
                break;
            }
            // A group is replaced by its filtered children.
            if (target.GetComponent<SceneObjectGroup>() is { } group) found.AddRange(group.FilteredChildren().Select(static t => t.Object));
            else found.Add(target);
        }
        return found;
    }

    private static int? NumberIn(string line)
    {
        // If the mark is missing, IndexOf gives -1 and start is 6, less than the mark's length of
        // 7, which the test below rejects.
        var start = line.IndexOf(ObjectMark, StringComparison.Ordinal) + ObjectMark.Length;
        var end = line.IndexOf(TextWithFields.MetaEnd);
        if (start >= ObjectMark.Length && end > start && int.TryParse(line.AsSpan(start, end - start), NumberStyles.None, CultureInfo.InvariantCulture, out var number)) return number;
        Console.WriteLine($"There is no object in the line \"{line}\".");
        return null;
    }
}
