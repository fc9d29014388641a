using System.Globalization;

namespace Vuro.Engine;

/// <summary>Makes a <see cref="StateBehaviour"/> from "Name field=value field=value"; assets go by their resource path.</summary>
internal static class BehaviourText
{
    public static StateBehaviour? Read(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length == 0 || TypesByName.Find(words[0], typeof(StateBehaviour)) is not { IsAbstract: false } type)
        {
            EngineLog.Error($"There is no state behaviour '{text}'.");
            return null;
        }
        var behaviour = (StateBehaviour)Activator.CreateInstance(type, nonPublic: true)!;
        foreach (var word in words.Skip(1)) Set(behaviour, word);
        return behaviour;
    }

    private static void Set(StateBehaviour behaviour, string word)
    {
        var parts = word.Split('=', 2);
        var field = StoredFields.Of(behaviour.GetType()).FirstOrDefault(f => StoredFields.NameOf(f) == parts[0]);
        try
        {
            if (field == null || parts.Length < 2) throw new FormatException("there is no such field");
            field.SetValue(behaviour,
                typeof(EngineObject).IsAssignableFrom(field.FieldType) ? Resources.Load(parts[1], field.FieldType)
                : field.FieldType.IsEnum ? Enum.Parse(field.FieldType, parts[1])
                : Convert.ChangeType(parts[1], field.FieldType, CultureInfo.InvariantCulture));
        }
        catch (Exception e) when (e is FormatException or ArgumentException or InvalidCastException or OverflowException)
        {
            EngineLog.Error($"{behaviour.GetType().Name}, '{word}': {e.Message}");
        }
    }
}
