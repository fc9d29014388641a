namespace Vuro.Engine.Tests;

public class AudioTests : EngineTest
{
    private const int Rate = SoundMix.Rate;

    /// <summary>No ramp takes longer than this many frames.</summary>
    private const int Ramp = 300;

    private readonly List<float> heard = [];

    public AudioTests() => SoundMix.Recording = heard;

    private static AudioClip Make(int count, Func<int, float> sample, int rate = Rate) =>
        new("made", [.. Enumerable.Range(0, count).Select(sample)], rate);

    private static AudioClip MakeTone(int count, float cycles, float volume = 0.5f) =>
        Make(count, i => volume * MathF.Sin(i * cycles * MathF.Tau / count));

    private static AudioSource Place(AudioClip clip)
    {
        var source = new SceneObject("source").AddComponent<AudioSource>();
        source.Clip = clip;
        return source;
    }

    /// <summary>What the left channel played in that many samples.</summary>
    private float[] Hear(int samples)
    {
        heard.Clear();
        GameLoop.Frame((float)samples / Rate);
        Assert.Equal(samples, heard.Count / 2);
        return [.. heard.Where((_, i) => i % 2 == 0)];
    }

    private static void AssertSmooth(IEnumerable<float> samples, float largestStep)
    {
        var before = 0f;
        foreach (var (sample, i) in samples.Select((s, i) => (s, i)))
        {
            Assert.True(MathF.Abs(sample - before) <= largestStep, $"A jump from {before} to {sample} at sample {i}.");
            before = sample;
        }
    }

    [Fact]
    public void What_begins_is_heard_at_once_although_sound_is_mixed_ahead()
    {
        const int taken = 1024;
        SoundMix.Recording = null;
        var ahead = new SoundAhead();
        var waiting = new Queue<float>();
        var device = new List<float>();
        Place(Make(Rate, _ => 0.25f)).Play();
        Play(ahead.Begin(0));
        Play(ahead.Continue(Left()));
        Place(Make(Rate, _ => 0.5f)).Play();
        var sound = ahead.Begin(Left()).ToArray();
        waiting.Clear();
        Play(sound);
        for (var i = 0; i < 10; i++) Play(ahead.Continue(Left()));

        AssertSmooth(device, 0.01f);
        Assert.Equal(0.25f, device[2 * taken - 1], 0.001f);
        Assert.Equal(0.75f, device[2 * taken + Ramp], 0.001f);
        Assert.All(device[(2 * taken + Ramp)..], sample => Assert.Equal(0.75f, sample, 0.001f));

        int Left() => waiting.Count / 2;

        void Play(ReadOnlySpan<float> samples)
        {
            foreach (var sample in samples) waiting.Enqueue(sample);
            for (var i = 0; i < taken; i++)
            {
                device.Add(waiting.Dequeue());
                waiting.Dequeue();
            }
        }
    }

    [Fact]
    public void A_clip_plays_sample_by_sample_and_ends_at_its_start()
    {
        var source = Place(Make(2000, i => i / 4000f));
        source.Play();
        Assert.True(source.IsPlaying);
        var first = Hear(800);
        Assert.Equal(800, source.SamplePosition);
        for (var i = Ramp; i < 800; i++) Assert.Equal(i / 4000f, first[i], 0.0001f);

        source.Pause();
        Assert.False(source.IsPlaying);
        Hear(800);
        Assert.Equal(800, source.SamplePosition);
        source.Resume();
        Hear(800);
        Assert.Equal(1600, source.SamplePosition);
        Hear(800);
        Assert.Equal((false, 0), (source.IsPlaying, source.SamplePosition));
        source.Resume();
        Assert.False(source.IsPlaying);
    }

    [Theory]
    [InlineData(0.5f, 0, 400)]
    [InlineData(2, 0, 1600)]
    [InlineData(-1, 1999, 1199)]
    [InlineData(0, 30, 30)]
    [InlineData(float.NaN, 30, 30)]
    public void Pitch_moves_the_place(float pitch, int start, int end)
    {
        var source = Place(MakeTone(2000, 20));
        source.SamplePosition = start;
        source.Pitch = pitch;
        source.Play();
        var sound = Hear(800);
        Assert.Equal((true, end), (source.IsPlaying, source.SamplePosition));
        Assert.Equal(pitch != 0 && !float.IsNaN(pitch), sound.Any(s => s != 0));
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(float.PositiveInfinity)]
    [InlineData(float.NegativeInfinity)]
    public void Any_pitch_comes_to_an_end(float pitch)
    {
        var source = Place(MakeTone(700, 7));
        source.SamplePosition = 350;
        source.Pitch = pitch;
        source.Play();
        Hear(800);
        Assert.Equal((false, 0), (source.IsPlaying, source.SamplePosition));
    }

    [Fact]
    public void A_clip_backwards_gives_its_samples_in_reverse()
    {
        var source = Place(Make(2000, i => i / 4000f));
        source.SamplePosition = 1999;
        source.Pitch = -1;
        source.Play();
        var sound = Hear(1600);
        for (var i = Ramp; i < 1600; i++) Assert.Equal((1999 - i) / 4000f, sound[i], 0.0001f);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    [InlineData(1.37f)]
    [InlineData(-0.61f)]
    public void A_loop_has_no_seam(float pitch)
    {
        var source = Place(MakeTone(480, 4));
        source.Loop = true;
        source.Pitch = pitch;
        source.Play();
        var sound = Hear(4800);
        Assert.True(source.IsPlaying);
        for (var i = Ramp; i < sound.Length; i++) Assert.Equal(0.5f * MathF.Sin(i * pitch * MathF.Tau / 120), sound[i], 0.002f);
    }

    [Fact]
    public void A_clip_of_another_rate_keeps_its_pitch()
    {
        var source = Place(Make(22050, i => 0.5f * MathF.Sin(i * 440 * MathF.Tau / 22050), rate: 22050));
        source.Play();
        var sound = Hear(4800);
        Assert.Equal(4800 * 22050 / Rate, source.SamplePosition);
        for (var i = Ramp; i < sound.Length; i++) Assert.Equal(0.5f * MathF.Sin(i * 440 * MathF.Tau / Rate), sound[i], 0.002f);
    }

    [Fact]
    public void Nothing_that_happens_to_a_loud_tone_clicks()
    {
        // At its loudest where it starts, so that every cut would be heard.
        var source = Place(Make(48000, i => 0.7f * MathF.Cos(i * 100 * MathF.Tau / 48000)));
        var all = new List<float>();
        var ownStep = 0.7f * 100 * MathF.Tau / 48000;
        foreach (var act in new Action[]
        {
            source.Play, () => source.Volume = 0.1f, () => source.Volume = 1, () => source.SamplePosition = 24240, source.Pause, source.Resume,
            () => source.Mute = true, () => source.Mute = false, () => GameLoop.SetPaused(true), () => GameLoop.SetPaused(false),
            () => source.Pitch = 0, () => source.Pitch = -1, () => AudioListener.Volume = 0.2f, source.Stop, source.Play,
            () => source.SamplePosition = 47300, () => { }, source.Play, () => EngineObject.Destroy(source.Object), () => { },
        })
        {
            act();
            all.AddRange(Hear(777));
        }
        AssertSmooth(all, ownStep + 0.7f / 90);
        Assert.Equal(0, all[^1]);
    }

    [Fact]
    public void A_paused_program_is_silent_and_goes_on_where_it_was()
    {
        var source = Place(MakeTone(48000, 100));
        source.Play();
        Hear(800);
        GameLoop.SetPaused(true);
        Hear(800);
        var place = source.SamplePosition;
        Assert.All(Hear(800), s => Assert.Equal(0, s));
        Assert.Equal(place, source.SamplePosition);
        GameLoop.SetPaused(false);
        Assert.Contains(Hear(800), s => s != 0);
        Assert.Equal(place + 800, source.SamplePosition);
    }

    [Fact]
    public void Time_goes_on_where_nobody_listens()
    {
        SoundMix.Recording = null;
        var looping = Place(MakeTone(1000, 10));
        looping.Loop = true;
        looping.Play();
        var once = Place(MakeTone(1000, 10));
        once.Play();
        Frames(1);
        Assert.Equal((800, 800), (looping.SamplePosition, once.SamplePosition));
        Frames(1);
        Assert.Equal((600, 0), (looping.SamplePosition, once.SamplePosition));
        Assert.False(once.IsPlaying);
    }

    [Fact]
    public void Only_an_active_source_plays_and_a_template_starts_its_copies()
    {
        var source = Place(MakeTone(4800, 10));
        source.PlayOnWake = true;
        source.Object.SetActive(false);
        source.Play();
        Assert.False(source.IsPlaying);
        var copy = source.Object.Copy(active: true).GetComponent<AudioSource>()!;
        Assert.True(copy.IsPlaying);
        copy.Object.SetActive(false);
        Assert.False(copy.IsPlaying);
    }

    [Fact]
    public void A_spatial_source_is_heard_from_its_side()
    {
        new SceneObject("ears").AddComponent<AudioListener>();
        var source = Place(Make(48000, _ => 0.5f));
        source.SpatialBlend = 1;
        source.Transform.Position = new Vector3(900, 0, 400);
        source.Play();
        Hear(4800);
        Assert.InRange(heard[^2], 0.1f, 0.3f);
        Assert.Equal(0.5f, heard[^1], 0.01f);
        source.Transform.Position = new Vector3(5000, 0, 0);
        Hear(800);
        Hear(4800);
        Assert.Equal((0, 0), (heard[^2], heard[^1]));
    }

    [Fact]
    public void Mixer_groups_are_set_in_decibels()
    {
        var mixer = JsonRecords.Read<AudioMixer>("""
            { "groups": [ { "Name": "loud" }, { "Name": "soft", "Decibels": -6.0206, "Parameter": "softVolume" } ] }
            """)!;
        Assert.Equal(["loud", "soft"], mixer.Groups.Select(g => g.Name));
        var source = Place(Make(480000, _ => 0.5f));
        source.Group = mixer.Groups[1];
        source.Play();
        Assert.Equal(0.25f, Hear(4800)[^1], 0.001f);

        Assert.True(mixer.SetFloat("softVolume", -20));
        Assert.True(mixer.GetFloat("softVolume", out var decibels));
        Assert.Equal(-20, decibels);
        Assert.Equal(0.05f, Hear(4800)[^1], 0.001f);
        Assert.True(mixer.ClearFloat("softVolume"));
        Assert.Equal(0.25f, Hear(4800)[^1], 0.001f);
        foreach (var unknown in new[] { "loud", "", "other" })
            Assert.False(mixer.SetFloat(unknown, 0) || mixer.GetFloat(unknown, out _) || mixer.ClearFloat(unknown));
    }

    [Fact]
    public void Many_loud_sounds_are_bent_and_not_cut()
    {
        for (var i = 0; i < 40; i++) Place(MakeTone(48000, 100)).Play();
        var sound = Hear(4800);
        Assert.InRange(sound.Max(), 0.8f, 1);
        AssertSmooth(sound, 0.3f);
    }
}
