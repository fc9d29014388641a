using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Vuro.ContentBuilder.Checks;

/// <summary>Finds what a file says wrong, or names but nobody has made. It looks again when the file or another one that it asked for has changed.</summary>
public abstract class ContentCheck
{
    public virtual bool Takes(SourceFile file) => false;

    /// <summary>Throws a <see cref="ContentException"/> for a mistake; see <see cref="ContentException.Gather"/> for several.</summary>
    public virtual void Check(SourceFile file, ContentFiles all) { }

    /// <summary>Comes once in each build, for what no single file of the folder tells.</summary>
    public virtual void Check(ContentFiles all) { }

    private protected static IEnumerable<string> ShaderFiles(ContentFiles all) => all.StartingWith("shaders/").Where(path => path.EndsWith(".glsl"));

    private protected static void Demand(bool isRight, string mistake, JToken? place = null) =>
        Demand(isRight, mistake, LineOf(place));

    /// <summary>A copied line easily keeps the number of the one before.</summary>
    /// <param name="file">Of the game, where the names stand.</param>
    private protected static void DemandOwnNumbers<T>(string file, ProgramText program) where T : struct, Enum
    {
        foreach (var names in Enum.GetNames<T>().GroupBy(Enum.Parse<T>).Where(names => names.Count() > 1))
            throw program.Mistake($"{string.Join(" and ", names.Select(n => $"'{n}'"))} have the same number", file, $"{names.Last()} =");
    }

    /// <summary>Names all that are missing at once.</summary>
    /// <param name="who">Needs them.</param>
    private protected static void DemandFiles(string who, IEnumerable<string> needed, ContentFiles all, Func<string, ContentException> mistake)
    {
        var missing = needed.Where(f => !all.Contains(f)).ToList();
        if (missing.Count > 0) throw mistake($"{who} needs {string.Join(", ", missing)}");
    }

    /// <summary>For a mistake in another file than the one that is looked at.</summary>
    private protected static void DemandIn(string file, bool isRight, string mistake)
    {
        if (!isRight) throw new ContentException(mistake, file: file);
    }

    /// <param name="sound">Its path below Resources, without an ending.</param>
    private protected static void DemandSound(string sound, ContentFiles all, int line) =>
        Demand(HasSound(sound, all), NoSound(sound, all), line);

    private protected static string NoSound(string sound, ContentFiles all) => $"there is no sound Resources/{sound}.ogg{Instead($"Resources/{sound}.", all)}";

    private protected static bool HasSound(string sound, ContentFiles all) =>
        all.StartingWith($"Resources/{sound}.").Any(path => Path.GetExtension(path) is ".ogg" or ".wav");

    /// <param name="asset">Its path in the program, where clips and drawings have folders of their own.</param>
    private protected static void DemandAsset(string asset, ContentFiles all, JToken place)
    {
        var file = asset.Split('/', 2) switch { ["Animation", var clip] => $"clips/{clip}", ["Art", var drawing] => $"art/{drawing}", _ => $"Resources/{asset}" };
        Demand(all.StartingWith(file + ".").Any(), $"there is no file {file}{Instead(file + ".", all)}", place);
    }

    /// <summary>Mostly its capitals differ, or its format.</summary>
    private static string Instead(string start, ContentFiles all) => all.FindSimilar(start) is { } found ? $", only {Path.GetFileName(found)}" : "";

    private protected static int LineOf(JToken? place) => (place as IJsonLineInfo)?.LineNumber ?? 0;

    private protected static void Demand(bool isRight, string mistake, int line)
    {
        if (!isRight) throw new ContentException(mistake, line);
    }
}
