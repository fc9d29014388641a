using System.Globalization;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;

namespace Vuro.SoundStudio;

/// <summary>
/// A tune in ABC notation, played by a General MIDI sound font. With "%%bars N" it loops after so many bars: what still rings
/// then sounds on over the beginning. "%%loudness N" sets how loud it is.
/// </summary>
internal sealed partial class Score
{
    private static readonly string[] SoundFonts = ["/usr/share/sounds/sf2/FluidR3_GM.sf2", "/usr/share/sounds/sf2/default-GM.sf2"];

    private readonly string text;

    private Score(string path)
    {
        Path = path;
        text = File.ReadAllText(path);
    }

    public string Path { get; }

    public double Target => Find(@"^%%loudness (-?[\d.]+)") is { } value ? double.Parse(value, CultureInfo.InvariantCulture) : -20;

    public static Score Read(string path) => new(path);

    public Wave Render()
    {
        var folder = Directory.CreateTempSubdirectory("studio-").FullName;
        try
        {
            var (midi, sound) = (System.IO.Path.Combine(folder, "tune.mid"), System.IO.Path.Combine(folder, "tune.raw"));
            Shell.Run("abc2midi", [], Path, "-o", midi);
            Shell.Run("fluidsynth", [], "-ni", "-F", sound, "-T", "raw", "-O", "float", "-r", $"{Wave.Rate}", "-g", "0.5",
                "-o", "synth.chorus.active=0", "-o", "synth.reverb.room-size=0.45", "-o", "synth.reverb.level=0.35", "-o", "synth.reverb.damp=0.4",
                SoundFonts.First(File.Exists), midi);
            var samples = MemoryMarshal.Cast<byte, float>(File.ReadAllBytes(sound)).ToArray();
            float[][] channels = [[.. samples.Where((_, i) => i % 2 == 0)], [.. samples.Where((_, i) => i % 2 == 1)]];
            return Find(@"^%%bars (\d+)") is { } bars ? Fold(channels, int.Parse(bars)) : Trim(channels);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private Wave Fold(float[][] channels, int bars)
    {
        var (beats, unit) = Fraction(Find(@"^M:\s*(\d+/\d+)")!);
        var tempo = Tempo().Match(text);
        var (tempoBeats, tempoUnit) = Fraction(tempo.Groups[1].Value);
        var seconds = bars * (beats / unit) / (tempoBeats / tempoUnit) * 60 / double.Parse(tempo.Groups[2].Value, CultureInfo.InvariantCulture);
        var length = (int)Math.Round(seconds * Wave.Rate);
        return new Wave([.. channels.Select(c =>
        {
            var loop = new float[length];
            for (var i = 0; i < c.Length; i++) loop[i % length] += c[i];
            return loop;
        })]);
    }

    /// <summary>Without the silence at the end.</summary>
    private static Wave Trim(float[][] channels)
    {
        const int fade = Wave.Rate / 10;
        var end = channels.Max(c => Array.FindLastIndex(c, s => MathF.Abs(s) > 0.0005f)) + 1;
        return new Wave([.. channels.Select(c => c[..end])]).Times(t => Math.Min(1, (end - t * Wave.Rate) / fade));
    }

    private string? Find(string pattern) =>
        Regex.Match(text, pattern, RegexOptions.Multiline) is { Success: true } match ? match.Groups[1].Value : null;

    private static (double, double) Fraction(string text) => text.Split('/') is [var a, var b] ? (double.Parse(a), double.Parse(b)) : throw new FormatException(text);

    [GeneratedRegex(@"^Q:\s*(\d+/\d+)\s*=\s*([\d.]+)", RegexOptions.Multiline)]
    private static partial Regex Tempo();
}
