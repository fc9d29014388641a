namespace Vuro.ToolKit.Scenario.Utils;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>One of the sequences of lines that a player runs side by side, turn by turn.</summary>
public sealed class ScenarioThread(string name, Stage rootStage)
{
    private ScenarioEntry? gotoLine;
    private int timesAtEnd;

    /// <summary>Empty for the one that the script begins with.</summary>
    public string Name { get; } = name;

    public Stage RootStage { get; } = rootStage;

    /// <summary>Asks every block of the thread to end.</summary>
    public bool StopScenario { get; set; }

    /// <summary>The label that is being looked for; empty when lines run as usual.</summary>
    public string GotoLabel { get; private set; } = "";

    /// <summary>The search may go on from the thread's first line.</summary>
    public bool GotoLoop { get; private set; }

    /// <summary>The player's scene object, and the name.</summary>
    public string Tag
    {
        get
        {
            var player = RootStage.ScenarioPlayer.Object.Name;
            return Name == "" ? player : $"{player} ({Name})";
        }
    }

    /// <param name="from">The line that jumps, for messages.</param>
    public void SetGoto(string label, bool loop, ScenarioEntry? from = null)
    {
        GotoLabel = label;
        GotoLoop = loop;
        gotoLine = from;
        timesAtEnd = 0;
    }

    /// <summary>Tells once that a label is nowhere: when the thread is over, or has been searched from its first line to its last.</summary>
    internal void SearchReachedEnd(bool isOver)
    {
        if (StopScenario) return;
        if (isOver ? timesAtEnd < 2 : timesAtEnd == 1)
            EngineLog.Error($"{gotoLine?.Place ?? Tag}: there is no label \"{GotoLabel}\" to go to.", RootStage.ScenarioPlayer);
        timesAtEnd++;
    }
}
