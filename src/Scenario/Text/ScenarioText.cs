using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Vuro.Engine;
using Vuro.ToolKit.Scenario.Extensions;

namespace Vuro.ToolKit.Scenario.TextWithFields;

/// <summary>
/// Scripts as people write them: plain text in which «Parts/Head» names a scene object below the script's own, «../Hat» one
/// beside it, «» itself, and «/Mouse» one anywhere in the scene.
/// </summary>
public static partial class ScenarioText
{
    public const string Extension = ".scenario";

    /// <summary>Makes such files load as scripts.</summary>
    public static void Register() =>
        Resources.Register<TextWithFieldsAsset>(Extension, static (file, path) => Read(Encoding.UTF8.GetString(file), path + Extension));

    /// <param name="name">Names the script in messages.</param>
    public static TextWithFieldsAsset Read(string text, string name)
    {
        var objects = new SerializableObjectArray();
        return new TextWithFieldsAsset
        {
            Name = name,
            Objects = objects,
            Lines = [.. text.TrimStart('\uFEFF').ReplaceLineEndings("\n").TrimEnd('\n').Split('\n').Select(line => Field().Replace(line, Store))],
        };

        string Store(Match field)
        {
            var path = ToPatch(field.Groups[1].Value);
            if (!objects.patches.Contains(path)) objects.patches.Add(path);
            return TextWithFields.MakeMeta(TextWithFields.TagObject + objects.patches.IndexOf(path).ToString(CultureInfo.InvariantCulture));
        }
    }

    private static string ToPatch(string path)
    {
        if (path == "" || path.Contains(SceneObjectExtensions.ClimbMark)) return path;
        if (path.StartsWith('/')) return path[1..];
        var names = path.Split('/');
        var levels = names.TakeWhile(static n => n == "..").Count();
        return string.Create(CultureInfo.InvariantCulture, $"{levels}{SceneObjectExtensions.ClimbMark}{string.Join('/', names.Skip(levels))}");
    }

    [GeneratedRegex("«([^«»]*)»")] private static partial Regex Field();
}
