using System.Text;

namespace Vuro.ToolKit.Scenario.Utils;

using Vuro.ToolKit.Scenario.Extensions;
using Vuro.ToolKit.Scenario.Stage;

/// <summary>One line of a script with the lines indented under it.</summary>
public sealed class ScenarioEntry
{
    /// <summary>The text without its fields and its indentation.</summary>
    public string ValueData = "";

    /// <summary>The object named on the line: by a field, or by a variable when the line last ran.</summary>
    public EngineObject? ObjectData;

    /// <summary>The place in the script, counted from 0.</summary>
    public int? Line = 0;

    /// <summary>Unfolded in an editor.</summary>
    public bool ShowSubentries;

    public List<ScenarioEntry> Subentries = [];

    private string trimmedFrom = "", trimmed = "";

    public ScenarioEntry() { }

    public ScenarioEntry(string text) => ValueData = text;

    public ScenarioEntry(EngineObject? target) => ObjectData = target;

    public ScenarioEntry(ScenarioEntry other)
    {
        ValueData = other.ValueData;
        ObjectData = other.ObjectData;
        Line = other.Line;
        Script = other.Script;
        HasObjectField = other.HasObjectField;
        Subentries = [.. other.Subentries.Select(static e => new ScenarioEntry(e))];
    }

    /// <summary>The text as it runs.</summary>
    internal string Text
    {
        get
        {
            if (!ReferenceEquals(trimmedFrom, ValueData)) (trimmedFrom, trimmed) = (ValueData, ValueData.Trim());
            return trimmed;
        }
    }

    public int SubentriesCount => Subentries.Count;

    /// <summary>The lines under a command that name something for it: no remarks, and none that is passed over.</summary>
    internal IEnumerable<ScenarioEntry> TargetLines =>
        Subentries.Where(static line => !line.Text.Contains(StageNested.IgnoreEntrySymbol) && !line.Text.IsScenarioComment());

    /// <summary>The name of the script that the line comes from, for messages.</summary>
    internal string Script { get; init; } = "";

    /// <summary>Where the line stands, as people count.</summary>
    internal string Place => $"{(Script == "" ? "script" : Script)}:{Line + 1}";

    /// <summary>True when a field on the line names something, whether or not it was found.</summary>
    internal bool HasObjectField { get; init; }

    /// <summary>The words of the line as it last ran: most lines read the same each time.</summary>
    internal LineWords? Words;

    public void Add(string text) => Subentries.Add(new ScenarioEntry(text));

    public void Add(EngineObject? target) => Subentries.Add(new ScenarioEntry(target));

    public void Duplicate(int index) => Subentries.Insert(index + 1, new ScenarioEntry(Subentries[index]));

    public void Remove(int index) => Subentries.RemoveAt(index);

    public void MoveUp(int index)
    {
        if (index >= 1) Swap(index, index - 1);
    }

    public void MoveDown(int index)
    {
        if (index < Subentries.Count - 1) Swap(index, index + 1);
    }

    /// <summary>The lines as rows of tab-separated cells, for spreadsheets: the object's type, place and name, and the indented text.</summary>
    public string ToText(bool ignoreLevel0) => ScenarioEntryRows.Write(this, ignoreLevel0);

    /// <summary>Lets go of objects that are gone.</summary>
    internal void ForgetDestroyed()
    {
        if (ObjectData is { IsAlive: false }) ObjectData = null;
        foreach (var line in Subentries) line.ForgetDestroyed();
    }

    private void Swap(int a, int b) => (Subentries[a], Subentries[b]) = (Subentries[b], Subentries[a]);
}

internal static class ScenarioEntryRows
{
    public static string Write(ScenarioEntry entry, bool ignoreLevel0)
    {
        var rows = new List<string>();
        if (ignoreLevel0) foreach (var line in entry.Subentries) Add(line, 0);
        else Add(entry, 0);
        return string.Join(Environment.NewLine, rows);

        void Add(ScenarioEntry line, int level)
        {
            rows.Add(new StringBuilder(ObjectCells(line.ObjectData)).Append('\t').Append('\t', level).Append(Escape(line.ValueData)).ToString());
            foreach (var inner in line.Subentries) Add(inner, level + 1);
        }
    }

    private static string ObjectCells(EngineObject? target)
    {
        if (!target.IsAlive()) return "\t\t";
        if (target is not SceneObject scene) return $"{target.GetType().Name}\t\t{Escape(target.Name)}";
        var path = scene.GetFullName();
        return $"{nameof(SceneObject)}#{scene.Id}\t{Escape(path[..^scene.Name.Length])}\t{Escape(scene.Name)}";
    }

    private static string Escape(string text) =>
        text.AsSpan().ContainsAny('"', '\r', '\n') ? $"\"{text.Replace("\"", "\"\"")}\"" : text;
}
