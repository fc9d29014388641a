using System.Text;
using SceneObjectExtensions = Vuro.ToolKit.Scenario.Extensions.SceneObjectExtensions;

namespace Vuro.ToolKit.Scenario.TextWithFields;

/// <summary>
/// Scripts as people write them: plain text in which «Parts/Head» names a scene object below the script's own, «../Hat» one
/// beside it, «» itself, and «/Mouse» one anywhere in the scene.
/// </summary>
public static class ScenarioText
{
    public const string Extension = ".scenario";

    /// <summary>Makes such files load as scripts; the first player sees to it itself.</summary>
    public static void Register() =>
        Resources.Register<TextWithFieldsAsset>(Extension, static (file, path) => Read(Encoding.UTF8.GetString(file), path + Extension));

    /// <param name="name">Names the script in messages.</param>
    public static TextWithFieldsAsset Read(string text, string name)
    {
        var objects = new SerializableObjectArray();
        var lines = text.TrimStart('\uFEFF').ReplaceLineEndings("\n").TrimEnd('\n').Split('\n');
        for (var i = 0; i < lines.Length; i++) lines[i] = StoreFields(lines[i], objects.patches);
        return new TextWithFieldsAsset { Name = name, Objects = objects, Lines = lines };
    }

    private static string StoreFields(string line, List<string?> patches)
    {
        for (var start = line.IndexOf('«'); start >= 0 && line.IndexOf('»', start) is >= 0 and var end; start = line.IndexOf('«', start))
        {
            var patch = ToPatch(line[(start + 1)..end]);
            if (!patches.Contains(patch)) patches.Add(patch);
            var slot = patches.IndexOf(patch).ToString(CultureInfo.InvariantCulture);
            line = line[..start] + TextWithFields.MakeMeta(TextWithFields.TagObject + slot) + line[(end + 1)..];
        }
        return line;
    }

    private static string ToPatch(string path)
    {
        if (path == "" || path.Contains(SceneObjectExtensions.ClimbMark)) return path;
        if (path.StartsWith('/')) return path[1..];
        var names = path.Split('/');
        var levels = names.TakeWhile(static n => n == "..").Count();
        return string.Create(CultureInfo.InvariantCulture, $"{levels}{SceneObjectExtensions.ClimbMark}{string.Join('/', names.Skip(levels))}");
    }
}
