using System.Text;
using Vuro.ToolKit.ANRWatchDog;
using Vuro.ToolKit.Preferences.Remote.Firebase;
using Vuro.ToolKit.Preferences.Local;
using Vuro.ToolKit.Preferences.Shared;

namespace Vuro.ToolKit.Services.Tests;

public class LocalPrefsTests : EngineTest
{
    private static string FileOf(string name) => Path.Combine(DataFolder.Path, name);

    private static string Main => FileOf("zvlocalprefs.bytes");

    private static string Encode(string json) => Convert.ToBase64String(Encoding.UTF8.GetBytes(json));

    private static void Store(string file, params (string Key, string Value)[] pairs) =>
        File.WriteAllText(file, Encode(JsonValues.Write(new { _rawKey = pairs.Select(p => p.Key), _rawVal = pairs.Select(p => p.Value) })));

    private static void StartAnew()
    {
        var folder = DataFolder.Path;
        GameLoop.Reset();
        DataFolder.Path = folder;
    }

    [Fact]
    public void A_file_of_absurd_size_does_not_take_the_memory_of_the_start()
    {
        string[] all = [Main, FileOf("preferences.json"), FileOf("remote/firebase.json"), AnrLogsUploader.GetAbsoluteLogsPath()];
        Directory.CreateDirectory(FileOf("remote"));
        foreach (var file in all)
            using (var huge = File.Create(file))
                huge.SetLength(3L << 30);
        Assert.Equal((0, "none"), (LocalPrefs.GetInt("a"), EnginePreferences.GetText("a", "none")));
        new LocalFirebaseRemoteConfig().Fetch(TimeSpan.Zero);
        new AnrLogsUploader().Initialize();
        Assert.All(all[..2], file => Assert.True(File.Exists(file + ".damaged")));
        Assert.All(all, file => Assert.Single(Logged, entry => entry.Text.Contains($"'{file}' is too large")));
    }

    [Fact]
    public void Values_are_texts_of_no_culture()
    {
        LocalPrefs.SetFloat("small", 0.00001234f);
        LocalPrefs.SetFloat("big", 12345678f);
        LocalPrefs.SetFloat("plain", 1.5f);
        LocalPrefs.SetValue("yes", true);
        LocalPrefs.SetValue<string?>("none", null);
        LocalPrefs.SetInt("int", -7);
        Assert.Equal(["1.234E-05", "1.234568E+07", "1.5", "True", "", "-7"], LocalPrefs.Keys().Select(LocalPrefs.GetBy));
        Assert.True(LocalPrefs.Save());
        Assert.DoesNotContain('\n', File.ReadAllText(Main));
        StartAnew();
        Assert.True(LocalPrefs.GetValue("yes", out bool yes) && yes);
        Assert.Equal((1.5f, -7), (LocalPrefs.GetFloat("plain"), LocalPrefs.GetInt("int")));
    }

    [Fact]
    public void A_setting_that_found_no_room_is_saved_the_next_time()
    {
        var beside = FileOf("preferences.json.new");
        Directory.CreateDirectory(beside);
        EnginePreferences.Set("music", 1);
        EnginePreferences.Save();
        Directory.Delete(beside);
        EnginePreferences.Save();
        StartAnew();
        Assert.Equal(1, EnginePreferences.GetInt("music"));
    }

    [Fact]
    public void What_was_deleted_stays_away()
    {
        LocalPrefs.SetBy("a", "1");
        LocalPrefs.Save();
        LocalPrefs.DeleteKey("a");
        LocalPrefs.Save();
        StartAnew();
        Assert.False(LocalPrefs.HasKey("a"));
    }

    [Theory]
    [InlineData(" 42 ", 42, 42)]
    [InlineData("4.2", -1, 4.2f)]
    [InlineData("2147483648", -1, 2147483648f)]
    [InlineData("", -1, -1)]
    [InlineData("1e3", -1, 1000)]
    [InlineData("1,5", -1, -1)]
    public void Unreadable_numbers_give_the_default(string text, int asInt, float asFloat)
    {
        LocalPrefs.SetBy("n", text);
        Assert.Equal((asInt, asFloat), (LocalPrefs.GetInt("n", -1), LocalPrefs.GetFloat("n", -1)));
    }

    [Fact]
    public void Only_changes_are_written()
    {
        LocalPrefs.SetBy("", "lost");
        Assert.True(LocalPrefs.Save());
        Assert.False(File.Exists(Main));
        LocalPrefs.SetBy("a", "1");
        LocalPrefs.Save();
        File.Delete(Main);
        LocalPrefs.SetBy("a", "1");
        LocalPrefs.DeleteKey("absent");
        LocalPrefs.Save();
        Assert.False(File.Exists(Main));
        LocalPrefs.SetValue("a", "1");
        LocalPrefs.Save();
        Assert.True(File.Exists(Main));

        var live = new LocalStorage("live", autoSave: true);
        live.SetBy("x", "y");
        Assert.Equal("y", new LocalStorage("live", autoSave: false).GetBy("x"));
    }

    [Fact]
    public void Older_files_fill_in_what_is_missing()
    {
        Store(Main, ("a", "main"));
        Store(FileOf("zvlocalprefs.bytes "), ("a", "old"), ("b", "blank"));
        Store(FileOf("vuro.toolkit.preferences.local.localprefs.bytes"), ("b", "older"), ("c", "older"));
        Assert.Equal(["main", "blank", "older"], new[] { "a", "b", "c" }.Select(LocalPrefs.GetBy));
        LocalPrefs.Save();
        Assert.Equal(["a"], new LocalStorage("zvlocalprefs", false).Keys());
        LocalPrefs.Reset();
        StartAnew();
        Assert.Equal("old", LocalPrefs.GetBy("a"));
    }

    [Fact]
    public void A_file_that_breaks_off_is_kept_and_gives_what_can_be_read()
    {
        Store(Main, ("launches", "12"), ("consent", "yes"), ("last", "lost"));
        var whole = File.ReadAllText(Main);
        File.WriteAllText(Main, whole[..^9]);
        Assert.Equal(("12", "yes", null), (LocalPrefs.GetBy("launches"), LocalPrefs.GetBy("consent"), LocalPrefs.GetBy("last")));
        Assert.Equal(whole[..^9], File.ReadAllText(Main + ".damaged"));

        // Nobody saved, and still nothing is lost at the next start.
        StartAnew();
        Logged = [];
        Assert.Equal("12", LocalPrefs.GetBy("launches"));
        Assert.Empty(Logged);
    }

    [Theory]
    [InlineData("rubbish !")]
    [InlineData("")]
    public void A_file_of_something_else_is_an_empty_store(string content)
    {
        File.WriteAllText(Main, content);
        Assert.Empty(LocalPrefs.Keys());
        Assert.NotEmpty(Logged);
        Assert.Equal(content, File.ReadAllText(Main + ".damaged"));
    }

    [Fact]
    public void Games_of_one_maker_share_texts_and_lose_none_that_they_write_at_once()
    {
        DataFolder.Shared = FileOf("common");
        var (one, other) = (new LocalSharedPrefs(), new LocalSharedPrefs());
        Assert.Null(one.GetBy("user"));
        other.Set("user", "me");
        DataFolder.Path = FileOf("another game");
        Assert.Equal("me", one.GetBy("user"));

        Parallel.For(0, 40, number => new LocalSharedPrefs().Set($"{number}", "there"));
        Assert.All(Enumerable.Range(0, 40), number => Assert.Equal("there", one.GetBy($"{number}")));
    }
}
