using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.ApplicationState;
using Vuro.ToolKit.Enums;
using Vuro.ToolKit.Sounds;

namespace Vuro.ToolKit.Scenario.Tests;

public class SoundCommandTests : ScriptTest
{
    /// <summary>The variable {song} holds a clip of a second; a camera listens.</summary>
    public SoundCommandTests()
    {
        new SceneObject("camera") { Tag = Camera.MainTag }.AddComponent<Camera>().Object.AddComponent<AudioListener>();
        ScenarioPlayer.SetObjVar("song", new AudioClip("song", new float[SoundMix.Rate]), addBrackets: true);
    }

    private static Sound Song => Audio.FindSound("song")!;

    [Theory]
    [InlineData("sound {song}", 1, 1, 0, "sfx", false)]
    [InlineData("sound x V=0.5 S=2 From=0.25 group=music loop {song}", 0.5f, 2, 0.25f, "music", true)]
    [InlineData("animspeed 3\nsound x S=2 {song}", 1, 6, 0, "sfx", false)]
    [InlineData("animspeed 3\nsound x T=2 {song}", 1, 2, 0, "sfx", false)]
    public void A_sound_plays_as_the_line_says(string script, float volume, float pitch, float time, string group, bool loop)
    {
        Make(script).TryStart();
        Assert.Equal((volume, pitch, time, group, loop), (Song.Volume, Song.Pitch, Song.Time, Song.Group.Name, Song.Loop));
    }

    [Theory]
    [InlineData("sound x sync=0.5 {song}", 5)]
    [InlineData("sound x sync=9 {song}", 10)]
    [InlineData("sound x sync=1.5 loop {song}", 15)]
    [InlineData("sound nothing sync=1", 0)]
    public void A_script_can_follow_a_sound(string line, int tenths)
    {
        Run($"{line}\nsay done", frames: 40);
        Assert.InRange(Said[..Said.IndexOf("done")].Count(c => c == '|'), tenths - 1, tenths + 1);
    }

    [Theory]
    [InlineData("soundfade song", 0f, 0f)]
    [InlineData("soundfade song -0.4", 0.5f, 0f)]
    [InlineData("soundfade song 0.4 0.5", 0.75f, 0.5f)]
    [InlineData("soundfade song 0 0.3", 0.3f, 0.3f)]
    [InlineData("soundfade song 9\nsoundfade song 0 0.3", 0.3f, 0.3f)]
    [InlineData("soundfade song 0 -1", null, null)]
    [InlineData("soundfade song 0.3 -1", 1 / 3f, null)]
    [InlineData("soundfade song -1 0.5", 1f, 1f)]
    [InlineData("soundstop song", null, null)]
    public void A_sound_fades_and_ends(string line, float? soon, float? later)
    {
        Make("sound {song}").TryStart();
        Make(line).TryStart();
        Frames(2, 0.1f);
        Check(soon);
        Frames(4, 0.1f);
        Check(later);

        static void Check(float? volume)
        {
            if (volume is { } expected) Assert.Equal(expected, Song.Volume, 0.001f); else Assert.Null(Song);
        }
    }

    [Fact]
    public void Volumes_and_the_clock_follow_the_script()
    {
        Run("soundvolume 0.1\nvoicevolume 0.2\nmusicvolume 0.3\nmastervolume 0.4");
        Assert.Equal((0.1f, 0.2f, 0.3f, 0.4f), (Audio.SoundVolume, Audio.VoiceVolume, Audio.MusicVolume, AudioListener.Volume));

        Make("sound x From=0.5 {song}\nsyncto sound=song").TryStart();
        Assert.Equal(0.5f, ScenarioPlayer.SyncTime);
        Assert.Equal("0.5", ScenarioPlayer.GetVar("[Time.time]"));
        Make("syncto gametime").TryStart();
        Assert.Equal(Time.Now, ScenarioPlayer.SyncTime, 0.001f);
        Make("syncto sound=song").TryStart();
        Audio.AbortAllSounds();
        Frames(1, 0.3f);
        Time.Scale = 0;
        Make("syncto realtime\ntimescale 0").TryStart();
        Frames(1, 0.3f);
        Assert.Equal(Time.Real, ScenarioPlayer.SyncTime, 0.001f);
        Make("syncto gametime realtime").TryStart();
        Assert.Equal(Time.Now, ScenarioPlayer.SyncTime, 0.001f);
    }

    [Theory]
    [InlineData("anim Pop T=2", 2f)]
    [InlineData("anim Pop S=-2", -0.25f)]
    [InlineData("anim Pop T=2 align_sound=0", null)]
    public void An_animation_brings_its_sound(string line, float? seconds)
    {
        var home = new SceneObject("lesson");
        var clip = new AnimationClip { Name = "Pop", Length = 0.5f };
        home.AddComponent<ClipAnimation>().AddClip(clip, "Pop");
        Make(line + " «»", home).TryStart();
        var sound = Audio.FindSound("Pop")!;
        Assert.Equal(seconds is { } time ? sound.Length / time : 1, sound.Pitch, 0.001f);

        Audio.AbortAllSounds();
        home.Name = "lesson REPEATING";
        Make(line + " «»\nsound x sync=1 {song}\nsay on", home).TryStart();
        Assert.Null(Audio.FindSound("Pop"));
        Assert.Null(Song);
    }

    private sealed class French : ILanguageState
    {
        public event Action<LanguageChangedEventArgs>? AppLanguageChanged { add { } remove { } }
        public QuentaAppUILang DefaultLanguage => QuentaAppUILang.en;
        public QuentaAppUILang CurrentLanguage { get; set; } = QuentaAppUILang.fr;
    }

    [Fact]
    public void A_spoken_line_takes_the_place_of_the_one_before()
    {
        using var content = new TemporaryFolder();
        SilentSound.AddTo(content, "Sounds/fr/hello.wav");
        ContentFolder.Path = content.Path;
        _ = new AppState(new French(), new AppSettings());
        Make("sound x group=voice_main {song}").TryStart();
        Make("voice hello {song}").TryStart();

        var hello = Audio.FindSound("hello")!;
        Assert.Equal((Audio.GroupNameVoice, 1), (hello.Group.Name, hello.Volume));
        Frames(1, 0.125f);
        Assert.Equal(0.5f, Song.Volume, 0.01f);
        Frames(2, 0.1f);
        Assert.Null(Song);
    }
}
