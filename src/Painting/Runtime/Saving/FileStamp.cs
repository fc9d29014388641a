namespace Vuro.ToolKit.Painting;

/// <summary>What changes with a file's content and stays when it is moved.</summary>
internal readonly record struct FileStamp(long Length, DateTime Written)
{
    /// <summary>None for a file that does not exist.</summary>
    public static FileStamp? Of(string file) =>
        new FileInfo(file) is { Exists: true } info ? new FileStamp(info.Length, info.LastWriteTimeUtc) : null;
}
