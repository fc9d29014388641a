using System.Text;

namespace Vuro.ToolKit.Scenario.Utils;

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
