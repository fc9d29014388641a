using System.Text;

namespace Vuro.Engine;

/// <summary>A packaged file as it is: script, table or binary data.</summary>
public sealed class TextAsset(byte[] bytes) : EngineObject
{
    public TextAsset(string text) : this(Encoding.UTF8.GetBytes(text)) { }

    /// <summary>The file's content; shared, so not to be written to.</summary>
    public byte[] Bytes { get; } = bytes;

    /// <summary>The content as UTF-8 text.</summary>
    public string Text => field ??= Encoding.UTF8.GetString(Bytes.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? Bytes.AsSpan(3) : Bytes);
}
