using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Vuro.ContentBuilder.Checks;

/// <summary>Finds what a file names but nobody has made. It looks at each build, since the other file may have gone.</summary>
public abstract class ContentCheck
{
    public abstract bool Takes(SourceFile file);

    /// <summary>Throws a <see cref="ContentException"/> for the first mistake.</summary>
    public abstract void Check(SourceFile file, ContentFiles all);

    private protected static void Demand(bool isRight, string mistake, JToken? place = null) =>
        Demand(isRight, mistake, LineOf(place));

    /// <summary>A copied line easily keeps the number of the one before.</summary>
    /// <param name="file">Where the names stand.</param>
    /// <param name="start">Of the names that matter.</param>
    private protected static void DemandOwnNumbers<T>(string file, string start = "") where T : struct, Enum
    {
        foreach (var names in Enum.GetNames<T>().GroupBy(Enum.Parse<T>))
            DemandIn(file, names.Count() == 1 || !names.Any(n => n.StartsWith(start)), $"{string.Join(" and ", names.Select(n => $"'{n}'"))} have the same number");
    }

    /// <summary>Names all that are missing at once.</summary>
    /// <param name="who">Needs them.</param>
    /// <param name="file">Where that is said, if not in the file that is looked at.</param>
    private protected static void DemandFiles(string who, IEnumerable<string> needed, ContentFiles all, string? file = null, JToken? place = null)
    {
        var missing = needed.Where(f => !all.Contains(f)).ToList();
        if (missing.Count > 0) throw new ContentException($"{who} needs {string.Join(", ", missing)}", LineOf(place), file);
    }

    /// <summary>For a mistake in another file than the one that is looked at.</summary>
    private protected static void DemandIn(string file, bool isRight, string mistake)
    {
        if (!isRight) throw new ContentException(mistake, file: file);
    }

    /// <param name="sound">Its path below Resources, without an ending.</param>
    private protected static void DemandSound(string sound, ContentFiles all, int line) =>
        Demand(all.Contains($"Resources/{sound}.ogg") || all.Contains($"Resources/{sound}.wav"), $"there is no sound Resources/{sound}.ogg", line);

    private protected static int LineOf(JToken? place) => (place as IJsonLineInfo)?.LineNumber ?? 0;

    private protected static void Demand(bool isRight, string mistake, int line)
    {
        if (!isRight) throw new ContentException(mistake, line);
    }
}
