namespace Vuro.ToolKit.Scenario.Stage;


/// <summary>
/// A block: runs the lines indented under its own, one after the other within a frame until one takes longer. Each further
/// pass begins in the next frame. It is the body of "if", "nested" and of every macro call, and the trunk of every thread.
/// </summary>
[Stage("if", Foldout = true)]
[Stage("nested", Foldout = true, Usage = "[COUNT#] [thread=]")]
public sealed partial class StageNested : Stage
{
    /// <summary>More blocks inside each other than any script needs: a macro that calls itself.</summary>
    private const int DeepestBlock = 100;

    private const int MostThreads = 1000;

    private enum ExitMode { None, Continue, Break, EndThread }

    /// <summary>Stands in for every line that has nothing to do.</summary>
    private readonly Stage skipped = new();

    private int depth;

    /// <summary>Passes to come; negative for no end.</summary>
    private int loopCount = 1;

    private ExitMode exitMode;

    /// <summary>The sign at the end of the running line.</summary>
    private char? exitSign;

    private bool isIf;

    /// <summary>Reached on the way to a label that was not found in it so far.</summary>
    private bool isPassedBy;

    /// <summary>The place of the running line within the block.</summary>
    public int StageID { get; private set; }

    /// <summary>The line that runs.</summary>
    public Stage? Stage { get; private set; }

    private List<ScenarioEntry> Lines => Source!.Subentries;

    public static Stage Create(Stage? parent, ScenarioEntry? source)
    {
        var block = new StageNested { depth = parent is StageNested outer ? outer.depth + 1 : 0 };
        if (block.depth > DeepestBlock) throw new InvalidOperationException($"more than {DeepestBlock} blocks run inside each other; does a macro call itself?");
        return block.Setup(parent, source);
    }

    public override void Init(string commandName, string[] args)
    {
        if (commandName == "if")
        {
            isIf = true;
            IsFinished = !IsTrue(args);
            return;
        }
        loopCount = IntArgAt(args, 0, 1);
        isPassedBy = ScenarioThread.GotoLabel != "";
        if (!isPassedBy && FindArg(args, "thread") is { Length: > 0 } name) BecomeThread(name);
    }

    private void BecomeThread(string name)
    {
        var threads = ScenarioPlayer.Threads;
        if (threads.Count >= MostThreads) throw new InvalidOperationException($"more than {MostThreads} threads run at once; does one start itself?");
        ParentStage = null;
        depth = 0;
        ScenarioThread = new ScenarioThread(name, this);
        threads.Add(ScenarioThread);
    }

    public override void Update()
    {
        if (IsFinished) return;
        try
        {
            Step();
        }
        catch (Exception e) when (e is not ScenarioException)
        {
            throw new ScenarioException(Lines[StageID], e);
        }
    }

    public override void OnGUI()
    {
        if (!IsFinished) Stage?.OnGUI();
    }

    private void Step()
    {
        if (Lines.Count == 0)
        {
            IsFinished = true;
            return;
        }
        if (ScenarioThread.StopScenario)
        {
            if (ParentStage == null) ScenarioThread.StopScenario = false;
            StageID = Lines.Count;
            IsFinished = true;
            return;
        }
        Stage ??= MakeStage();
        while (Stage != null)
        {
            Stage.Update();
            if (!Stage.IsFinished) return;
            // Whoever jumps past a block, or out of it, also jumps past its end, and a sign within an "if" comes before the one behind it.
            var isPast = ScenarioThread.GotoLabel != "" && Stage is StageNested block && block.Source == Lines[StageID];
            if (exitMode == ExitMode.None && exitSign is { } sign && !isPast) Leave(sign);
            if (exitMode == ExitMode.EndThread) ScenarioThread.StopScenario = true;
            if (exitMode != ExitMode.None || ScenarioThread.StopScenario)
            {
                StageID = Lines.Count;
                if (exitMode != ExitMode.Continue) loopCount = 0;
                exitMode = ExitMode.None;
            }
            StageID++;
            Stage = MakeStage();
        }
        EndPass();
    }

    private void EndPass()
    {
        if (isPassedBy)
        {
            IsFinished = true;
            return;
        }
        var isSearching = ParentStage == null && ScenarioThread.GotoLabel != "";
        if (isSearching && ScenarioThread.GotoLoop)
        {
            ScenarioThread.SearchReachedEnd(isOver: false);
            StageID = 0;
            return;
        }
        if (loopCount > 0) loopCount--;
        if (loopCount == 0) IsFinished = true;
        if (isSearching) ScenarioThread.SearchReachedEnd(isOver: IsFinished);
        if (IsFinished) return;
        StageID = 0;
        // The label may lie above the jump; else it lies outside.
        isPassedBy = ParentStage != null && ScenarioThread.GotoLabel != "";
    }

    private bool IsTrue(string[] args)
    {
        if (args.Length == 1) return FloatArgAt(args, 0) != 0;
        if (args.Length != 3) return false;
        var (left, sign, right) = (args[0], args[1], args[2]);
        if (sign == "==") return left == right;
        if (sign == "!=") return left != right;
        ParseFloat(left, out var a);
        ParseFloat(right, out var b);
        return sign switch
        {
            ">=" => a >= b,
            "=" => a == b,
            "<" => a < b,
            ">" => a > b,
            "<>" => a != b,
            "<=" => a <= b,
            _ => false,
        };
    }
}

/// <summary>The failure of a line; it ends the script that runs it.</summary>
public sealed class ScenarioException(ScenarioEntry line, Exception reason)
    : Exception($"{line.Place}: \"{line.ValueData.Trim()}\" failed: {reason.Message}", reason);
