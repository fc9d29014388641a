using System.IO.Compression;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Vuro.ContentBuilder;

/// <summary>
/// Packs the icon or the banner of another app, with the drawings and clips beside it, into a bundle for each language.
/// Its folder names the app, and what the bundle is: "bugs/ico-1-1".
/// </summary>
public sealed class BundleStep : BuildStep
{
    private const string Extension = ".object.json", Texts = "texts.json";

    /// <summary>The same content always gives the same file.</summary>
    private static readonly DateTimeOffset AnyTime = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public override bool Takes(SourceFile file) => file.Path.EndsWith(Extension);

    public override IEnumerable<string> IngredientsOf(SourceFile file, IReadOnlySet<string> all) =>
        all.Where(p => p == Texts || p != file.Path && Path.GetDirectoryName(p) == Path.GetDirectoryName(file.Path));

    public override IEnumerable<BuiltFile> Build(SourceFile file)
    {
        if (file.Path.Split('/') is not [var app, var kind, _]) throw new ContentException("It belongs into a folder of an app, such as \"bugs/ico-1-1\".");
        var content = Parse(file);
        var texts = file.Ingredients.FirstOrDefault(i => i.Path == Texts) ?? throw new ContentException($"There is no {Texts}, which tells the languages.");
        var assets = file.Ingredients.Where(i => i != texts).Select(Make).ToList();
        foreach (var (language, words) in Parse(texts))
        {
            var translated = Translate(content, (JObject)words!, language);
            yield return new BuiltFile(
                $"app-communication/release/{app}/google-prefab-{app}-{kind}-{language.ToLowerInvariant()}.bundle3d",
                Pack([new BuiltFile(Path.GetFileName(file.Path), Encoding.UTF8.GetBytes(translated.ToString(Formatting.None))), .. assets]));
        }
    }

    private static JObject Parse(SourceFile file)
    {
        try
        {
            return JObject.Parse(file.Text);
        }
        catch (JsonReaderException mistake)
        {
            throw new ContentException($"{file.Path}: {mistake.Message}");
        }
    }

    private static BuiltFile Make(SourceFile file)
    {
        if (file.Extension != ".svg") return new BuiltFile(Path.GetFileName(file.Path), file.Bytes);
        try
        {
            return new BuiltFile(file.Name + ".vector", VectorPictureMaker.Make(file.Drawing).Write());
        }
        catch (Exception caught) when (caught is ContentException or AggregateException)
        {
            ContentException.Throw([.. ContentException.AllIn(caught).Select(m => new ContentException(m.Message, (m as ContentException)?.Line ?? 0, file.Path))]);
            throw;
        }
    }

    private static JObject Translate(JObject content, JObject words, string language)
    {
        var copy = (JObject)content.DeepClone();
        foreach (var text in copy.Descendants().OfType<JProperty>().Where(p => p.Name == "text").ToList())
            text.Value = words[(string)text.Value!] ?? throw new ContentException($"{Texts} has no \"{text.Value}\" for the language {language}.");
        return copy;
    }

    private static byte[] Pack(IEnumerable<BuiltFile> files)
    {
        var content = new MemoryStream();
        using (var archive = new ZipArchive(content, ZipArchiveMode.Create))
            foreach (var file in files)
            {
                var entry = archive.CreateEntry(file.Path, CompressionLevel.SmallestSize);
                entry.LastWriteTime = AnyTime;
                using var stream = entry.Open();
                stream.Write(file.Bytes);
            }
        return content.ToArray();
    }
}
