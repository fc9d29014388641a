using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Vuro.ContentBuilder.Checks;

/// <summary>Finds what a file names but nobody has made. It looks at each build, since the other file may have gone.</summary>
public abstract class ContentCheck
{
    public abstract bool Takes(SourceFile file);

    /// <summary>Throws a <see cref="ContentException"/> for the first mistake.</summary>
    /// <param name="all">The paths of all files of the content folder.</param>
    public abstract void Check(SourceFile file, IReadOnlySet<string> all);

    private protected static void Demand(bool isRight, string mistake, JToken? place = null) =>
        Demand(isRight, mistake, (place as IJsonLineInfo)?.LineNumber ?? 0);

    private protected static void Demand(bool isRight, string mistake, int line)
    {
        if (!isRight) throw new ContentException(mistake, line);
    }
}
