namespace Vuro.ContentBuilder;

/// <summary>A file for the program to read; its path is relative to the target folder.</summary>
public sealed record BuiltFile(string Path, byte[] Bytes);
