using System.Collections.Concurrent;

namespace Vuro.ContentBuilder;

/// <summary>What a build found wrong with its files.</summary>
/// <param name="folder">Holds them.</param>
public sealed class MistakeList(string folder)
{
    private const int Many = 3;

    private readonly ConcurrentBag<Mistake> mistakes = [], failures = [];

    private readonly record struct Mistake(string File, int Line, string Text)
    {
        public override string ToString() => $"{File}{(Line > 0 ? $"({Line})" : "")} : error : {Text}";
    }

    /// <summary>A line for each, in the form that build tools and editors recognise. What many places suffer from has one cause, and one line.</summary>
    public IReadOnlyList<string> Lines
    {
        get
        {
            // Where one file has a mistake, the work on another may have failed because of it.
            var found = (mistakes.IsEmpty ? failures : mistakes).Distinct()
                // Drawings come before the lessons that miss a part because of them.
                .OrderBy(m => m.File, StringComparer.OrdinalIgnoreCase).ThenBy(m => m.Line).ThenBy(m => m.Text, StringComparer.Ordinal).ToList();
            var places = found.ToLookup(m => m.Text);
            return [.. found.Where(m => places[m.Text].Count() <= Many || places[m.Text].First() == m)
                .Select(m => places[m.Text].Count() is > Many and var count ? $"{m} (and so in {count - 1} more places)" : $"{m}")];
        }
    }

    /// <summary>Does some work on a file, and says whether nothing was wrong with it.</summary>
    public bool Try(string file, Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception caught)
        {
            foreach (var one in ContentException.AllIn(caught))
                if (one is ContentException mistake) mistakes.Add(new(PathOf(mistake.File ?? file), mistake.Line, mistake.Message));
                else failures.Add(new(PathOf(file), 0, $"The builder cannot cope with this file: {one}"));
            return false;
        }
    }

    /// <summary>Some mistakes lie in a file of the program.</summary>
    private string PathOf(string file) => Path.Combine(folder, file) is var path && Path.Exists(path) ? path : file;
}
