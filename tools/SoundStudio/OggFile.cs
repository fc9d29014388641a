using System.Runtime.InteropServices;

namespace Vuro.SoundStudio;

internal static class OggFile
{
    public static void Write(Wave wave, string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var samples = new float[wave.Length * wave.Channels.Count];
        for (var i = 0; i < samples.Length; i++) samples[i] = wave.Channels[i % wave.Channels.Count][i / wave.Channels.Count];
        // -R gives the same file for the same sound.
        Shell.Run("sox", MemoryMarshal.AsBytes<float>(samples).ToArray(), "-R", "-t", "f32", "-r", $"{Wave.Rate}", "-c", $"{wave.Channels.Count}", "-",
            "-C", "3", path);
    }
}
