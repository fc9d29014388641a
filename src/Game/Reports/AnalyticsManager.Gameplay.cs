using System.Globalization;
using Vuro.ToolKit.Analytics;
using Vuro.ToolKit.Logging.Core;
using Vuro.ToolKit.Logging.Core.Interfaces;
using static Game.ItemOrCharacterBehaviour;
using static Vuro.Drawing.Zuna.Analytics.Gameplay;

namespace Game;

/// <content>Drawing and play.</content>
public static partial class AnalyticsManager
{
    /// <summary>One session after the other: a child draws or plays with one animal or item. Times are real seconds without the pauses.</summary>
    public static partial class Gameplay
    {
        private const string SaveFilename = "ZunaAnalytics.bin";

        /// <summary>Who comes back after so long begins anew.</summary>
        private static readonly TimeSpan TimeForStartNewSession = TimeSpan.FromMinutes(30);

        private static readonly ILog Logger = LogFactory.Create(typeof(AnalyticsManager));

        private static bool isStarted, isDrawingEnded, isOnPlayzone;
        private static GameMode gameMode;
        private static CharacterType characterType;
        private static double startTime, drawingEndTime, playzoneStartTime, pauseTime;
        private static DateTimeOffset? pausedAt;
        private static int paintedDetails;
        private static MiniGameCounts gameCountsTotal = new();

        static Gameplay() => StaticState.OnReset(static () =>
        {
            isStarted = isDrawingEnded = isOnPlayzone = isSubscribedToDraw = false;
            gameMode = GameMode.None;
            pausedAt = null;
            paintedDetails = NextArrowClickCount = PreviousArrowClickCount = 0;
            paintableObject = null;
        });

        /// <summary>Presses of the step buttons in this session.</summary>
        public static int NextArrowClickCount { get; set; }
        public static int PreviousArrowClickCount { get; set; }

        private static string SavePath => Path.Combine(DataFolder.Path, SaveFilename);

        /// <summary>Begins a session, unless one is running.</summary>
        public static void SendStart(GameMode newGameMode, CharacterType newCharacterType)
        {
            Begin();
            if (gameMode != GameMode.None) return;
            gameMode = newGameMode;
            characterType = newCharacterType;
            startTime = Now;
            instrumentData = new InstrumentData();
            NextArrowClickCount = PreviousArrowClickCount = 0;
            var count = gameCountsTotal.Add(characterType);
            EngineLog.Message(PrefNames.Analytics.MiniGameStart);
            var (name, category) = NameAndCategory();
            Send(PrefNames.Analytics.MiniGameStart, ("name", name), ("category", category), ("minigameNumber", count), ("mode", ModeName));
        }

        /// <summary>Reports the session when the child goes home, or keeps the report in case the game never comes back from a pause.</summary>
        public static void SendFinish(ReloadAction action)
        {
            if (gameMode == GameMode.None) return;
            switch (action)
            {
                case ReloadAction.MainScreen:
                    EngineLog.Message(PrefNames.Analytics.MiniGameFinish);
                    AnalyticsService.TrackEvent(PrefNames.Analytics.MiniGameFinish, FinishParameters(action));
                    EnginePreferences.Set(PrefNames.Analytics.SaveGameplayAnalytics, "");
                    gameMode = GameMode.None;
                    isDrawingEnded = false;
                    paintedDetails = 0;
                    break;
                case ReloadAction.GamePause:
                    EnginePreferences.Set(PrefNames.Analytics.SaveGameplayAnalytics, JsonValues.Write(FinishParameters(action)));
                    break;
                case ReloadAction.GameUnpause:
                    EnginePreferences.Set(PrefNames.Analytics.SaveGameplayAnalytics, "");
                    break;
            }
        }

        public static void AcivatePlayzone()
        {
            isOnPlayzone = true;
            playzoneStartTime = Now;
        }

        public static void DeactivatePlayzone() => isOnPlayzone = false;

        /// <summary>A step of the drawing has ended; the last one ends the drawing.</summary>
        public static void PaintingFinish()
        {
            drawingEndTime = Now;
            isDrawingEnded = true;
        }

        /// <summary>Stands still during a pause.</summary>
        private static double Now => GameLoop.IsPaused ? pauseTime : Time.Real;

        private static string ModeName => gameMode.ToString().ToLowerInvariant();

        private static void Begin()
        {
            if (isStarted) return;
            isStarted = true;
            AnalyticsEvents.OnApplicationPauseEvent += OnPause;
            // An advert may have come before the first session.
            if (GameLoop.IsPaused) BeginPause();
            PaintableManager.PaintingEnded += DetailPainted;
            PaintableManager.PaintingStarted += PaintingStartedHandler;
            StartSession();
        }

        private static void StartSession()
        {
            SendSavedFinish();
            gameCountsTotal = new MiniGameCounts();
            if (!File.Exists(SavePath)) Logger.Warning("File not found {0}", SavePath);
            else Guard.Run(static () => gameCountsTotal.Load(SavePath));
        }

        private static void SendSavedFinish()
        {
            var saved = EnginePreferences.GetText(PrefNames.Analytics.SaveGameplayAnalytics);
            if (saved == "") return;
            EnginePreferences.Set(PrefNames.Analytics.SaveGameplayAnalytics, "");
            Guard.Run(saved, static text =>
            {
                if (JsonValues.Read<Dictionary<string, object?>>(text) is not { Count: > 0 } parameters) return;
                EngineLog.Message(PrefNames.Analytics.MiniGameFinish);
                AnalyticsService.TrackEvent(PrefNames.Analytics.MiniGameFinish, parameters);
            });
        }

        /// <summary>"Cat_Box" is the box of the category cat, "Cat" the cat of its own.</summary>
        private static (string Name, string Category) NameAndCategory()
        {
            var pieces = characterType.ToString().ToLowerInvariant().Split('_');
            return (pieces[^1], pieces[0]);
        }

        private static Dictionary<string, object?> FinishParameters(ReloadAction action)
        {
            var isDrawing = gameMode == GameMode.Draw;
            var drawTime = isDrawing ? (int)((isDrawingEnded ? drawingEndTime : Now) - startTime) : 0;
            var playTime = !isDrawing ? (int)(Now - startTime) : isOnPlayzone ? (int)(Now - playzoneStartTime) : 0;
            var (name, category) = NameAndCategory();
            return new Dictionary<string, object?>
            {
                ["name"] = name,
                ["category"] = category,
                ["drawTime"] = drawTime,
                ["playTime"] = playTime,
                ["allTime"] = drawTime + playTime,
                ["action"] = action.ToString(),
                ["mode"] = ModeName,
                ["paint_number"] = isDrawing ? paintedDetails.ToString(CultureInfo.InvariantCulture) : "null",
            };
        }

        private static void BeginPause() => (pausedAt, pauseTime) = (Time.Clock.GetUtcNow(), Time.Real);

        private static void OnPause(object? sender, AppPauseEventArgs args)
        {
            if (args.Pause)
            {
                EngineLog.Message("Pause");
                BeginPause();
                Guard.Run(static () => gameCountsTotal.Save(SavePath));
                SendFinish(ReloadAction.GamePause);
                return;
            }
            EngineLog.Message("Unpause");
            var length = Time.Real - pauseTime;
            startTime += length;
            drawingEndTime += length;
            playzoneStartTime += length;
            if (Time.Clock.GetUtcNow() - pausedAt > TimeForStartNewSession) StartSession();
            SendFinish(ReloadAction.GameUnpause);
        }
    }
}
