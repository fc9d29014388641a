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
        Demand(isRight, mistake, (place as IJsonLineInfo)?.LineNumber ?? 0);

    /// <summary>A copied line easily keeps the number of the one before.</summary>
    /// <param name="file">Where the names stand.</param>
    /// <param name="start">Of the names that matter.</param>
    private protected static void DemandOwnNumbers<T>(string file, string start = "") where T : struct, Enum
    {
        foreach (var names in Enum.GetNames<T>().GroupBy(Enum.Parse<T>))
            Demand(names.Count() == 1 || !names.Any(n => n.StartsWith(start)), $"{string.Join(" and ", names.Select(n => $"'{n}'"))} have the same number in {file}");
    }

    private protected static void Demand(bool isRight, string mistake, int line)
    {
        if (!isRight) throw new ContentException(mistake, line);
    }
}
