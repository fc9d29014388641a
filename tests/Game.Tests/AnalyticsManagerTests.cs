using Vuro.ToolKit.Analytics;
using static Vuro.Drawing.Zuna.Analytics.Gameplay;
using CharacterType = Game.ItemOrCharacterBehaviour.CharacterType;

namespace Game.Tests;

public class AnalyticsManagerTests : EngineTest
{
    private sealed class Recorder : IAnalyticsClient
    {
        public readonly List<string> Events = [];
        public IAnalyticsFilter? Filter => null;
        public void Initialize() { }
        public void TrackEvent(IAnalyticsEvent @event) => TrackEvent(@event.Key, @event.ToDictionary());
        public void TrackEvent(AnalyticsKey @event, IDictionary<string, object?>? args) =>
            Events.Add($"{@event} {string.Join(' ', args!.Select(a => $"{a.Key}={a.Value}"))}".Trim());
    }

    private sealed class Clock : TimeProvider
    {
        public DateTimeOffset Now = new(2026, 5, 1, 12, 0, 0, TimeSpan.Zero);
        public override DateTimeOffset GetUtcNow() => Now;
    }

    private static Recorder StartGame()
    {
        var recorder = new Recorder();
        _ = new AnalyticsServiceInstance([recorder], []);
        new SceneObject("Analytics").AddComponent<AnalyticsEvents>();
        return recorder;
    }

    private static void Seconds(int count) => Frames(count, 1);

    [Fact]
    public void A_session_tells_how_long_the_child_has_drawn_and_played_without_the_pauses()
    {
        var sent = StartGame().Events;
        AnalyticsManager.Gameplay.SendStart(GameMode.Draw, CharacterType.Cat_Box);
        AnalyticsManager.Gameplay.SendStart(GameMode.Play, CharacterType.Dog);
        Seconds(40);
        AnalyticsManager.Gameplay.PaintingFinish();
        Seconds(10);
        GameLoop.SetPaused(true);
        Seconds(500);
        GameLoop.SetPaused(false);
        Seconds(20);
        AnalyticsManager.Gameplay.AcivatePlayzone();
        Seconds(30);
        AnalyticsManager.Gameplay.SendInstrument();
        AnalyticsManager.Gameplay.SendFinish(ReloadAction.MainScreen);
        AnalyticsManager.Gameplay.SendFinish(ReloadAction.MainScreen);
        const string none = "false,false,false,false,false,false,false";
        Assert.Equal(
        [
            "app_gp_miniGameStart name=box category=cat minigameNumber=1 mode=draw",
            $"app_gp_instrument name=box category=cat pencil=false feltPen=false fill=false roller={none} sticker={none} arrow=0_0 eraser=false",
            "app_gp_miniGameFinish name=box category=cat drawTime=40 playTime=30 allTime=70 action=MainScreen mode=draw paint_number=0",
        ], sent);
    }

    [Fact]
    public void An_advert_before_a_session_is_no_part_of_it()
    {
        var sent = StartGame().Events;
        Seconds(300);
        for (var session = 0; session < 2; session++)
        {
            GameLoop.SetPaused(true);
            Seconds(5);
            AnalyticsManager.Gameplay.SendStart(GameMode.Play, CharacterType.Dog);
            Seconds(20);
            GameLoop.SetPaused(false);
            Seconds(10);
            AnalyticsManager.Gameplay.SendFinish(ReloadAction.MainScreen);
            Assert.Contains("playTime=10 ", sent[^1]);
        }
    }

    [Fact]
    public void A_session_that_never_came_back_from_its_pause_is_reported_at_the_next_start()
    {
        StartGame();
        AnalyticsManager.Gameplay.SendStart(GameMode.Play, CharacterType.Cat);
        Seconds(7);
        var folder = DataFolder.Path;
        GameLoop.Quit();
        GameLoop.Reset();
        DataFolder.Path = folder;

        var sent = StartGame().Events;
        AnalyticsManager.Gameplay.SendStart(GameMode.Play, CharacterType.Cat);
        Assert.Equal(
        [
            "app_gp_miniGameFinish name=cat category=cat drawTime=0 playTime=7 allTime=7 action=GamePause mode=play paint_number=null",
            "app_gp_miniGameStart name=cat category=cat minigameNumber=2 mode=play",
        ], sent);
        Assert.Equal("""{"keys":[1],"values":[1]}""", File.ReadAllText(Path.Combine(folder, "ZunaAnalytics.bin")));
    }

    [Theory]
    [InlineData(29, 1)]
    [InlineData(31, 2)]
    public void Only_a_long_pause_ends_a_session(int minutes, int events)
    {
        var clock = new Clock();
        Time.Clock = clock;
        var sent = StartGame().Events;
        AnalyticsManager.Gameplay.SendStart(GameMode.Draw, CharacterType.Fish);
        GameLoop.SetPaused(true);
        clock.Now += TimeSpan.FromMinutes(minutes);
        GameLoop.SetPaused(false);
        Assert.Equal(events, sent.Count);
        Assert.Equal("", EnginePreferences.GetText(PrefNames.Analytics.SaveGameplayAnalytics));
    }

    [Fact]
    public void The_info_menu_reports_only_a_language_that_has_changed()
    {
        var sent = StartGame().Events;
        AnalyticsManager.InfoMenu.PrevLang = "en";
        AnalyticsManager.InfoMenu.SendCloseInfo("en");
        AnalyticsManager.InfoMenu.SendCloseInfo("de");
        Assert.Equal(["app_sc_closeInfo", "app_sc_closeInfo langChange=from_en_to_de"], sent);
    }

    [Fact]
    public void The_database_leads_to_all_seven_animals()
    {
        CharacterBuilder.RegisterTemplates();
        var loader = new SceneObject("Characters").AddComponent<CharactersLoader>();
        loader.SetUp(CharactersDatabaseAsset.FromSheets(), loader.Transform);
        string[] names = PrefNames.StartScene.GalleryCharactersOrder.Split(", ");
        Assert.Equal(names, names.Select(n => loader.Load(Enum.Parse<CharacterType>(n)).RemoteSettingsIndex.ToString()));
        Assert.Equal(7, loader.Transform.Children.Count);
        Assert.Throws<InvalidDataException>(() => loader.Load(CharacterType.Cat_Box));
    }
}
