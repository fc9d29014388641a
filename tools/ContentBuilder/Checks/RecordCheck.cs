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
        ("Resources/Settings/AppSettings_", typeof(AppSettings)),
        ("clips/controllers/", typeof(AnimatorController)),
        ("clips/scenes/", typeof(Timeline)),
    ];

    public override bool Takes(SourceFile file) => file.Extension == ".json" && RecordIn(file) != null;

    public override void Check(SourceFile file, ContentFiles all) => CheckValue(Parse(file), RecordIn(file)!, all);

    private static Type? RecordIn(SourceFile file) =>
        file.IsClip && file.Name == "style" ? typeof(FigureStyle)
        : Array.Find(Records, r => file.Path.StartsWith(r.Start)).Record ?? (file.IsClip ? typeof(AnimationClip) : null);

    private void CheckValue(JToken value, Type type, ContentFiles all)
    {
        if (typeof(IDictionary).IsAssignableFrom(type) || typeof(IStorageHooks).IsAssignableFrom(type)) return;
        if (type.IsArray) CheckList(value, type.GetElementType()!, all);
        else if (type.IsEnum) Demand(Enum.TryParse(type, (string?)value, ignoreCase: true, out _), $"'{value}' is none of {string.Join(", ", Enum.GetNames(type))}", value);
        else if (type.IsPrimitive) CheckPlain(value, type);
        else if (value is JObject record) CheckFields(record, type, all);
        else if (typeof(EngineObject).IsAssignableFrom(type) && type != typeof(Shader)) DemandAsset(value.ToString(), all, value);
    }

    private void CheckList(JToken value, Type element, ContentFiles all)
    {
        Demand(value is JArray, $"'{NameOf(value)}' must be a list in [ ]", value);
        ContentException.Gather(value, one => CheckValue(one, element, all));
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
