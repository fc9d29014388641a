namespace Vuro.ToolKit.Scenario.Stage;


/// <summary>Makes a command of the lines under it: "macro NAME PARAMETER OTHER=fallback".</summary>
[Stage("macro", Foldout = true, Usage = "NAME ...")]
public sealed class StageMacro : Stage
{
    static StageMacro() => StaticState.OnReset(Macros.Clear);

    /// <summary>The lines that define the commands, shared by all players.</summary>
    public static Dictionary<string, ScenarioEntry> Macros { get; } = [];

    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageMacro().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        if (args.Length > 0) Macros[args[0]] = Source!;
        IsFinished = true;
    }

    /// <summary>The block that carries out a macro. It sees the call's arguments, and its objects: "{}" is that of the calling line.</summary>
    internal static Stage Call(StageNested caller, ScenarioEntry macro, ScenarioEntry line, string[] args)
    {
        var call = StageNested.Create(caller, macro);
        var declared = new LineWords(StageNested.WithoutRemarks(macro.Text, caller.ScenarioPlayer.UseBracketComments)).Arguments;
        call.Substitutes = [];
        for (var i = 1; i < declared.Length; i++)
        {
            var parts = declared[i].Split('=');
            Add(call.Substitutes, parts[0].Trim(), i <= args.Length ? args[i - 1] : parts.Length > 1 ? parts[1] : "", macro);
        }
        call.ObjSubstitutes = new() { ["{}"] = line.ObjectData };
        foreach (var inner in line.TargetLines) Add(call.ObjSubstitutes, inner.Text, inner.ObjectData, inner);
        return call;
    }

    private static void Add<T>(Dictionary<string, T> parameters, string name, T value, ScenarioEntry line)
    {
        if (name == "") EngineLog.Error($"{line.Place}: a macro's parameter has no name.");
        else if (!parameters.TryAdd(name, value))
        {
            EngineLog.Error($"{line.Place}: a macro has two parameters called \"{name}\"; the later one counts.");
            parameters[name] = value;
        }
    }
}
