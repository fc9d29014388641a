using System.Collections;
using Game;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.Painting;

namespace Vuro.ContentBuilder.Checks;

/// <summary>The program passes over names that it does not know. Where people write them by hand, they are mistakes.</summary>
public sealed class RecordCheck(ProgramText program) : ContentCheck
{
    private static readonly (string Start, Type Record)[] Records =
    [
        ("Resources/Characters/", typeof(CharacterSheet)),
        ("Resources/Painting/Brushes/", typeof(PaintingBrush)),
        ("Resources/Painting/Styles/", typeof(PaintingStyle)),
        ("Resources/Painting/Dynamics/", typeof(PaintingDynamics)),
        ("Resources/DrawingSystemData.json", typeof(DrawingSystemDataHolder)),
        ("Resources/ActivityThemes.json", typeof(ActivityThemes)),
        ("Resources/Settings/AppSettings_", typeof(AppSettings)),
        ("clips/controllers/", typeof(AnimatorController)),
        ("clips/scenes/", typeof(Timeline)),
    ];

    public override bool Takes(SourceFile file) => file.Extension == ".json" && RecordIn(file) != null;

    public override void Check(SourceFile file, ContentFiles all) => CheckValue(file.ReadJson(), RecordIn(file)!, all);

    private static Type? RecordIn(SourceFile file) =>
        file.IsClip && file.Name == "style" ? typeof(FigureStyle)
        : Array.Find(Records, r => file.Path.StartsWith(r.Start)).Record ?? (file.IsClip ? typeof(AnimationClip) : null);

    private void CheckValue(JToken value, Type type, ContentFiles all)
    {
        if (typeof(IDictionary).IsAssignableFrom(type)) CheckTable(value, type.BaseType!.GetGenericArguments(), all);
        else if (typeof(IStorageHooks).IsAssignableFrom(type)) return;
        else if (type.IsArray || typeof(IList).IsAssignableFrom(type)) CheckList(value, type.GetElementType() ?? type.GetGenericArguments()[0], all);
        else if (type == typeof(Color) && value is JValue) Demand(Color32.TryParse((string?)value ?? "", out _), $"'{value}' is no colour: write #rrggbb", value);
        else if (type.IsEnum) Demand(Enum.TryParse(type, (string?)value, ignoreCase: true, out _), $"'{value}' is no {type.Name}; there are {string.Join(", ", Enum.GetNames(type))}", value);
        else if (type.IsPrimitive) CheckPlain(value, type);
        else if (value is JObject record) CheckFields(record, type, all);
        else if (typeof(EngineObject).IsAssignableFrom(type) && type != typeof(Shader)) DemandAsset(value.ToString(), all, value);
    }

    private void CheckList(JToken value, Type element, ContentFiles all)
    {
        Demand(value is JArray, $"'{NameOf(value)}' must be a list in [ ]", value);
        ContentException.Gather(value, one => CheckValue(one, element, all));
    }

    /// <summary>Two lists side by side.</summary>
    /// <param name="types">Of its keys and its values.</param>
    private void CheckTable(JToken value, Type[] types, ContentFiles all)
    {
        var (keys, values) = (value["keys"], value["values"]);
        Demand(keys != null && values != null, $"'{NameOf(value)}' must have \"keys\" and \"values\"", value);
        ContentException.Gather([(keys!, types[0]), (values!, types[1])], list => CheckList(list.Item1, list.Item2, all));
        var (known, given) = (keys!.Count(), values!.Count());
        Demand(known == given, $"there are {known} \"keys\" and {given} \"values\": each needs the other", values);
    }

    private static void CheckPlain(JToken value, Type type)
    {
        var isRight = type == typeof(bool) ? value.Type == JTokenType.Boolean : value.Type is JTokenType.Integer or JTokenType.Float;
        Demand(isRight, $"'{NameOf(value)}' must be {(type == typeof(bool) ? "true or false" : "a number")}, not {value.ToString(Formatting.None)}", value);
    }

    private void CheckFields(JObject record, Type type, ContentFiles all)
    {
        if (record["$type"] is { } kind)
        {
            var named = TypesByName.Find((string)kind!, type);
            // Those are the game's own.
            if (named == null && type == typeof(StateBehaviour) && program.Has($"class {kind} : {type.Name}")) return;
            Demand(named is { IsAbstract: false }, $"there is no {type.Name} '{kind}'", kind);
            type = named!;
        }
        var fields = Array.FindAll(StoredFields.Of(type), f => f.DeclaringType != typeof(EngineObject));
        ContentException.Gather(record.Properties().Where(m => m.Name != "$type"), member =>
        {
            var field = Array.Find(fields, f => StoredFields.NameOf(f).Equals(member.Name, StringComparison.OrdinalIgnoreCase));
            Demand(field != null, $"nothing is called '{member.Name}' here; there are {string.Join(", ", fields.Select(StoredFields.NameOf))}", member);
            CheckValue(member.Value, field!.FieldType, all);
        });
    }

    private static string NameOf(JToken value) => (value.Parent as JProperty)?.Name ?? value.Path;
}
