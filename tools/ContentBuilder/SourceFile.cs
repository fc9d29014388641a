using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Vuro.ContentBuilder;

using Drawing = Vuro.ContentBuilder.Drawings.Drawing;

/// <summary>A file of the content folder; its path is relative to that folder, with "/" on every system.</summary>
public sealed record SourceFile(string Path, byte[] Bytes)
{
    private const string Art = "art/";
    private static readonly UTF8Encoding Letters = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);
    private static readonly JsonLoadSettings OneOfEachName = new() { DuplicatePropertyNameHandling = DuplicatePropertyNameHandling.Error };
    private Drawing? drawing;

    /// <summary>Other files that its results are made of.</summary>
    public IReadOnlyList<SourceFile> Ingredients { get; init; } = [];

    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);
    public string Extension => System.IO.Path.GetExtension(Path).ToLowerInvariant();

    /// <summary>Belongs to one of the other apps, and so to their store instead of the game.</summary>
    public bool IsOfOtherApp => Path.StartsWith("apps/");

    /// <summary>Other apps keep theirs beside their drawings.</summary>
    public bool IsClip => Extension == ".json" &&
        (Path.StartsWith("clips/") || IsOfOtherApp && Name != "texts" && !Name.EndsWith(".object") && !Path.StartsWith("apps/app-config/"));

    public bool IsArt => Path.StartsWith(Art);

    /// <summary>One that the game shows; the painted examples are for people only.</summary>
    public bool IsDrawing => IsArt && Extension == ".svg" && Name != "painted";

    /// <summary>What an SVG file shows, read once for all that is made of it.</summary>
    public Drawing Drawing => drawing ??= DrawingReader.Read(Bytes);

    public string Text
    {
        get
        {
            try
            {
                return Letters.GetString(Bytes).TrimStart('\uFEFF');
            }
            catch (DecoderFallbackException)
            {
                throw new ContentException("it must be saved as UTF-8, or letters get lost");
            }
        }
    }

    public JToken ReadJson()
    {
        try
        {
            return JToken.Parse(Text, OneOfEachName);
        }
        catch (JsonReaderException e)
        {
            // Behind its first part the message repeats the place.
            var mistake = e.Message.Split(" Path '")[0].TrimEnd('.')
                .Replace("After parsing a value an unexpected character was encountered:", "a comma is missing before")
                .Replace("Property with the name ", "").Replace("already exists in the current JSON object", "is there twice");
            throw new ContentException(mistake, e.LineNumber);
        }
    }

    /// <summary>Where the program finds what is made of a drawing, without extension.</summary>
    public string AssetPath => "Resources/Art/" + Path[Art.Length..^Extension.Length];
}
