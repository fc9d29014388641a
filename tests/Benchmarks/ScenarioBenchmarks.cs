using System.Text;
using Vuro.ToolKit.Scenario;
using Vuro.ToolKit.Scenario.TextWithFields;

namespace Vuro.Benchmarks;

internal static class ScenarioBenchmarks
{
    /// <summary>As many lines as a long lesson has.</summary>
    private const int LessonLines = 200;

    public static void Run()
    {
        GameLoop.Reset();
        Measure.Print("100 frames without scripts", HundredFrames);

        var lesson = Make(LongLesson());
        Measure.Print($"start a script of {LessonLines} lines", _ =>
        {
            lesson.TryStart();
            lesson.TryStop();
            GameLoop.Frame(1 / 60f);
        });

        var waiting = Enumerable.Range(0, 20).Select(static _ => Make("nested -1 thread=hint\n\twait 9999\nnested\n\tif 1\n\t\twait 9999")).ToList();
        foreach (var player in waiting) player.TryStart();
        Measure.Print("100 frames, 20 waiting scripts", HundredFrames);
        foreach (var player in waiting) player.TryStop();
        GameLoop.Frame(1 / 60f);

        Make("nested -1\n\ttimescale 1\n\tif 1 > 2\n\t\twait 1\n\t; remark\n\tfixedstep 0.02\n\tgoto ;x\n\twait 1\n\t;x\n\ttimescale 1").TryStart();
        Measure.Print("100 passes of 9 plain lines", HundredFrames);
        Make("nested -1\n\t[n] := [n] + 1\n\tif [n] > 100\n\t\t[n] := 0\n\ttouch").TryStart();
        Measure.Print("... and of 3 with variables", HundredFrames);
        GameLoop.Reset();
    }

    private static void HundredFrames(int step)
    {
        for (var i = 0; i < 100; i++) GameLoop.Frame(1 / 60f);
    }

    private static ScenarioPlayer Make(string script)
    {
        var player = new SceneObject("script").AddComponent<ScenarioPlayer>();
        player.InitOnStart = false;
        player.SourceCode = ScenarioText.Read(script, "benchmark");
        return player;
    }

    private static string LongLesson()
    {
        var text = new StringBuilder("wait 9999\n");
        for (var i = 0; i < LessonLines / 4; i++) text.Append("focuson size=0.8 «../Parts/Head»\n\t«../Parts/Body»\n; now the head\npaint «../Parts/Head»\n");
        return text.ToString();
    }
}
