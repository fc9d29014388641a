namespace Vuro.ToolKit.Scenario.Stage;


/// <summary>
/// A line of a script while it runs, and the base of every command: <see cref="Init"/> comes once, then
/// <see cref="Update"/> in the same frame and in each one after it until <see cref="IsFinished"/>.
/// </summary>
public partial class Stage
{
    public ScenarioPlayer ScenarioPlayer { get; internal set; } = null!;

    public ScenarioThread ScenarioThread { get; internal set; } = null!;

    /// <summary>The block that runs this line; none for the outermost one of a thread.</summary>
    public Stage? ParentStage { get; internal set; }

    public ScenarioEntry? Source { get; private set; }

    public bool IsFinished { get; protected internal set; } = true;

    /// <summary>The place of the line in its script, counted from 0; for a block, of the command it runs.</summary>
    public int? Line { get; internal set; }

    /// <summary>Variables of the enclosing macro call or thread, shared by all lines in it.</summary>
    public Dictionary<string, string>? Substitutes { get; internal set; }

    public Dictionary<string, EngineObject?>? ObjSubstitutes { get; internal set; }

    /// <summary>Set also by the name of the player's object: its script then runs once more.</summary>
    internal bool IsSilent => ScenarioPlayer.IsSilent || ScenarioPlayer.Object.Name.Contains("REPEATING");

    /// <param name="commandName">The word as written, since one class may answer to several.</param>
    /// <param name="args">The words after it. They belong to the line, so they are not to be changed.</param>
    public virtual void Init(string commandName, string[] args) { }

    public virtual void Update() { }

    /// <summary>For drawing right onto the screen.</summary>
    public virtual void OnGUI() { }

    /// <summary>Binds a new stage to its line and to the block that runs it.</summary>
    protected internal Stage Setup(Stage? parent, ScenarioEntry? source)
    {
        ParentStage = parent;
        if (source != null) Line = source.Line;
        if (parent != null)
        {
            Substitutes = parent.Substitutes;
            ObjSubstitutes = parent.ObjSubstitutes;
            ScenarioPlayer = parent.ScenarioPlayer;
            ScenarioThread = parent.ScenarioThread;
            if (source != null) parent.Line = source.Line;
        }
        Source = source;
        IsFinished = source == null;
        return this;
    }
}
