using Vuro.ToolKit.Scenario.Stage;

namespace Vuro.ToolKit.Scenario.Tests;

/// <summary>Runs small scripts frame by frame. The word "say" writes into the trace, "|" there begins the next frame.</summary>
public abstract class ScriptTest : EngineTest
{
    private static readonly List<string> Trace = [];

    protected ScriptTest()
    {
        ScenarioStages.Register(typeof(StageSay));
        Trace.Clear();
    }

    [Stage("say", Usage = "...")]
    public sealed class StageSay : Stage.Stage
    {
        public static Stage.Stage Create(Stage.Stage? parent, ScenarioEntry? source) => new StageSay().Setup(parent, source);

        public override void Init(string commandName, string[] args)
        {
            IsFinished = true;
            var target = MainObject<EngineObject>();
            Trace.Add(string.Join(' ', [.. args, .. target == null ? Array.Empty<string>() : [$"<{target.Name}>"]]));
        }
    }

    protected static string Said => string.Join(' ', Trace);

    protected IEnumerable<string> Errors => Logged.Where(l => l.Level >= EngineLogLevel.Error).Select(l => l.Exception?.Message ?? l.Text);

    protected static ScenarioPlayer Make(string script, SceneObject? home = null)
    {
        var player = (home ?? new SceneObject("lesson")).AddComponent<ScenarioPlayer>();
        player.InitOnStart = false;
        player.SourceCode = ScenarioText.Read(script, "cat.scenario");
        return player;
    }

    /// <summary>The trace of a script until it is over, or for a number of frames.</summary>
    protected static string Run(string script, int frames = 20, SceneObject? home = null)
    {
        var player = Make(script, home);
        player.TryStart();
        for (var i = 0; i < frames && player.IsPlaying(); i++)
        {
            Trace.Add("|");
            Frames(1, 0.1f);
        }
        return Said.TrimEnd('|', ' ');
    }
}
