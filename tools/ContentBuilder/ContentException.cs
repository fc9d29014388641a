namespace Vuro.ContentBuilder;

/// <summary>A mistake in a source file, told in words that help whoever made it.</summary>
/// <param name="line">From 1; 0 where it cannot be told.</param>
/// <param name="file">Where the mistake is, if not in the file that was looked at.</param>
public sealed class ContentException(string message, int line = 0, string? file = null) : Exception(message)
{
    public int Line => line;
    public string? File => file;
}
