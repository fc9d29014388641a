using System.Net.Sockets;
using System.Runtime.InteropServices;
using System.Text;

namespace Vuro.Engine.Tests;

public class AudioFileTests : EngineTest
{
    /// <summary>A WAV file whose samples count up and down, so that each place can be told by its value.</summary>
    private static byte[] MakeWav(int count, int rate = SoundMix.Rate, int channels = 1, int bits = 16, string junk = "")
    {
        var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write("RIFF\0\0\0\0WAVE"u8);
        if (junk != "")
        {
            writer.Write("LIST"u8);
            writer.Write(junk.Length);
            writer.Write(Encoding.ASCII.GetBytes(junk.PadRight(junk.Length + junk.Length % 2)));
        }
        writer.Write("fmt \u0010\0\0\0"u8);
        writer.Write((short)(bits == 32 ? 3 : 1));
        writer.Write((short)channels);
        writer.Write(rate);
        writer.Write(rate * channels * bits / 8);
        writer.Write((short)(channels * bits / 8));
        writer.Write((short)bits);
        writer.Write("data"u8);
        writer.Write(count * channels * bits / 8);
        for (var i = 0; i < count; i++)
            for (var channel = 0; channel < channels; channel++)
            {
                var value = SampleAt(i) * (channel == 0 ? 1 : -1);
                if (bits == 8) writer.Write((byte)(128 + value * 128));
                else if (bits == 16) writer.Write((short)(value * 32768));
                else if (bits == 24) writer.Write(BitConverter.GetBytes((int)(value * 8388608)).AsSpan(0, 3));
                else writer.Write(value);
            }
        return file.ToArray();
    }

    private static float SampleAt(int i) => MathF.Abs(i % 1000 - 500) / 1000f;

    private static AudioSource Play(AudioClip clip, int start = 0, float pitch = 1)
    {
        var source = new SceneObject("source").AddComponent<AudioSource>();
        (source.Clip, source.Loop, source.Pitch, source.SamplePosition) = (clip, true, pitch, start);
        source.Play();
        return source;
    }

    [Theory]
    [InlineData(8, 1, "")]
    [InlineData(16, 2, "odd")]
    [InlineData(24, 1, "even")]
    [InlineData(32, 2, "")]
    public void Wav_files_of_all_usual_kinds_are_read(int bits, int channels, string junk)
    {
        var clip = AudioClip.Read(MakeWav(3000, 24000, channels, bits, junk));
        Assert.Equal((3000, 24000, 0.125f), (clip.SampleCount, clip.Rate, clip.Length));
        SoundMix.Recording = [];
        Play(clip);
        Frames(1);
        for (var i = 400; i < 800; i += 2)
        {
            Assert.Equal(SampleAt(i / 2), SoundMix.Recording[i * 2], 0.01f);
            Assert.Equal(SampleAt(i / 2) * (channels == 1 ? 1 : -1), SoundMix.Recording[i * 2 + 1], 0.01f);
        }
    }

    [Fact]
    public void Files_that_are_no_sound_are_refused_when_they_are_loaded()
    {
        var wav = MakeWav(100);
        foreach (var broken in new[] { [], "OggS and nothing more"u8.ToArray(), wav[..30], MakeWav(100, channels: 0), MakeWav(100, bits: 64), "text"u8.ToArray() })
            Assert.ThrowsAny<InvalidDataException>(() => AudioClip.Read(broken));
        Assert.Equal(20, AudioClip.Read(wav[..(44 + 40)]).SampleCount);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(599_000, 1)]
    [InlineData(595_000, 1.5f)]
    [InlineData(1000, -1)]
    public void A_long_clip_plays_over_its_end(int start, float pitch)
    {
        const int count = 600_000;
        var clip = AudioClip.Read(MakeWav(count));
        SoundMix.Recording = [];
        var source = Play(clip, start, pitch);
        Frames(60);
        Assert.Equal(((start + (int)(48000 * pitch)) % count + count) % count, source.SamplePosition);
        // Corners of the wave are rounded between two samples.
        for (var i = 300; i < 48000; i++) Assert.Equal(SampleAt((int)((start + i * (double)pitch + count) % count)), SoundMix.Recording[i * 2], 0.002f);
    }

    [Fact]
    public void A_long_clip_that_turns_round_plays_on_from_its_place()
    {
        var source = Play(AudioClip.Read(MakeWav(600_000)), 30_000);
        SoundMix.Recording = [];
        Frames(1);
        source.Pitch = -1;
        Frames(2);
        Assert.Equal(29_200, source.SamplePosition);
        Assert.Equal(SampleAt(29_201), SoundMix.Recording[^1], 0.002f);
    }

    [Theory]
    [InlineData("Sounds/Zuna_main")]
    [InlineData("Sounds/Zuna_draw")]
    [InlineData("Sounds/Pencil")]
    public void The_games_loops_have_no_seam(string path)
    {
        var clip = Resources.Load<AudioClip>(path)!;
        var source = Play(clip, clip.SampleCount - 24_000);
        SoundMix.Recording = [];
        Frames(60);
        Assert.Equal(24_000, source.SamplePosition);
        var left = SoundMix.Recording.Where((_, i) => i % 2 == 0).ToArray();
        var steps = left.Zip(left.Skip(1), (a, b) => MathF.Abs(a - b)).ToArray();
        Assert.InRange(steps[23_999], 0, steps[..23_000].Max());
    }

    /// <param name="driver">One that this machine does not have, or one whose server takes the call and never answers.</param>
    [Theory]
    [InlineData("none of these")]
    [InlineData("pulseaudio")]
    public void Without_a_sound_device_clips_play_on_in_silence(string driver)
    {
        using var server = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        var address = Path.Combine(DataFolder.Path, "sound");
        server.Bind(new UnixDomainSocketEndPoint(address));
        server.Listen();
        SDL.SDL3.SDL_setenv_unsafe("PULSE_SERVER", $"unix:{address}", 1);
        SDL_SetHint("SDL_AUDIO_DRIVER", driver);
        SoundThread.Start();
        try
        {
            Assert.True(SoundThread.IsRunning);
            var music = Play(AudioClip.Read(MakeWav(600_000)));
            var effect = Play(AudioClip.Read(MakeWav(3000)));
            effect.Loop = false;
            FramesUntil(() => music.SamplePosition > 20_000 && !effect.IsPlaying);
            music.Stop();
        }
        finally
        {
            SoundThread.Stop();
        }
    }

    /// <summary>Each device is a pipe, which is lost as soon as nobody listens there.</summary>
    [Fact]
    public void A_sound_device_that_comes_late_and_one_that_follows_a_lost_one_are_heard()
    {
        SDL_SetHint("SDL_LOGGING", "quiet");
        SDL_SetHint("SDL_AUDIO_DRIVER", "none yet");
        SoundThread.Start();
        try
        {
            Play(AudioClip.Read(MakeWav(600_000)));
            foreach (var name in new[] { "late", "next" })
            {
                var device = Path.Combine(DataFolder.Path, name);
                Assert.Equal(0, mkfifo(device, 0x180));
                SDL_SetHint("SDL_AUDIO_DISK_OUTPUT_FILE", device);
                SDL_SetHint("SDL_AUDIO_DRIVER", "disk");
                var isHeard = false;
                new Thread(() =>
                {
                    using var sound = File.OpenRead(device);
                    while (sound.ReadByte() <= 0) { }
                    SDL_SetHint("SDL_AUDIO_DRIVER", "none yet");
                    isHeard = true;
                }) { IsBackground = true }.Start();
                FramesUntil(() => isHeard);
            }
        }
        finally
        {
            SoundThread.Stop();
        }
    }

    /// <summary>For the library that plays the sound; the window has its own.</summary>
    [DllImport("SDL3-sound")]
    private static extern byte SDL_SetHint(string name, string value);

    [DllImport("libc")]
    private static extern int mkfifo(string path, uint mode);
}
