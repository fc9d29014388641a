namespace Vuro.ContentBuilder;

/// <summary>A file of the content folder; its path is relative to that folder, with "/" on every system.</summary>
public sealed record SourceFile(string Path, byte[] Bytes)
{
    public string Name => System.IO.Path.GetFileName(Path);
    public string Extension => System.IO.Path.GetExtension(Path).ToLowerInvariant();

    public string WithExtension(string extension) => System.IO.Path.ChangeExtension(Path, extension);
}
