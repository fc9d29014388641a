namespace Vuro.Engine.Tests;

/// <summary>A sound file for tests that play sounds by their path.</summary>
internal static class SilentSound
{
    /// <summary>A tenth of a second of silence.</summary>
    private static readonly byte[] Wav =
        [.. "RIFF\0\0\0\0WAVEfmt \u0010\0\0\0\u0001\0\u0001\0"u8, 0xE0, 0x2E, 0, 0, 0xC0, 0x5D, 0, 0, 2, 0, 16, 0, .. "data"u8, 0x60, 9, 0, 0, .. new byte[2400]];

    /// <summary>Puts it among the resources of a content folder.</summary>
    public static void AddTo(TemporaryFolder content, string path) => File.WriteAllBytes(content.Write("Resources/" + path, ""), Wav);
}
