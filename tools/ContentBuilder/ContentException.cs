namespace Vuro.ContentBuilder;

/// <summary>A mistake in a source file, told in words that help whoever made it.</summary>
/// <param name="line">From 1; 0 where it cannot be told.</param>
/// <param name="file">Where the mistake is, if not in the file that was looked at.</param>
public sealed class ContentException(string message, int line = 0, string? file = null) : Exception(message)
{
    public int Line => line;
    public string? File => file;

    /// <summary>Looks at everything, and throws what it found only then: the mistake, or an <see cref="AggregateException"/> of several.</summary>
    public static void Gather<T>(IEnumerable<T> things, Action<T> check)
    {
        var mistakes = new List<Exception>();
        foreach (var thing in things)
        {
            try
            {
                check(thing);
            }
            catch (Exception mistake) when (mistake is ContentException or AggregateException)
            {
                mistakes.Add(mistake);
            }
            catch (Exception) when (mistakes.Count > 0)
            {
                // What else fails may do so because of them.
            }
        }
        Throw(mistakes);
    }

    /// <summary>The one exception, or all that <see cref="Gather"/> put into it.</summary>
    public static IReadOnlyList<Exception> AllIn(Exception caught) => caught is AggregateException several ? several.Flatten().InnerExceptions : [caught];

    public static void Throw(IReadOnlyList<Exception> mistakes)
    {
        if (mistakes.Count == 1) throw mistakes[0];
        if (mistakes.Count > 1) throw new AggregateException(mistakes);
    }
}
