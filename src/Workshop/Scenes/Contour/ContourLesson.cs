using System.Collections;
using Vuro.ToolKit.LegacyDrawing;
using Vuro.ToolKit.Scenario;
using Vuro.ToolKit.Scenario.TextWithFields;

namespace Workshop;

/// <summary>The lesson: a shell in three steps. One that was left in the middle goes on where it was.</summary>
public sealed class ContourLesson : Behaviour
{
    private const string Again = "[again]", Unfinished = "[unfinished]";

    private const string Script = """
        ; A painting that was kept is shown, unless it is to be painted again.
        clear_tmp_saves
        if [unfinished] = 0
        	loadtex reset=[again] var=painted «Shell»
        	if [painted]
        		end ^

        ; From back to front, so that each part hides what lies behind it.
        setactive 0 «Shell/pearl»
        	«Shell/shell-low»
        draw 1.5 «Shell/shell-top/canvas»
        setactive «Shell/pearl»
        draw 1.5 «Shell/pearl/canvas»
        setactive «Shell/shell-low»
        draw 1.5 «Shell/shell-low/canvas»

        ; Painted, and kept; the star takes a picture of it.
        enddraw 1
        gccollect
        sound Success
        trigger Finished «Shell»
        pressbtn «/Controls/RootContainer/Tools/4 Flash»
        """;

    /// <summary>Finds the figure's place on the screen, before the lesson leads the view.</summary>
    public SpriteGUICamFitter Room = null!;

    private readonly List<ContourDrawable> unfinished = [];
    private ScenarioPlayer player = null!;

    public bool IsRunning() => player.IsPlaying();

    /// <summary>Begins on white paper. What was kept stays until the new painting is done.</summary>
    public void Restart() => Begin(isAgain: true, isUnfinished: false);

    /// <summary>Takes what was painted when the program ended in the middle. Comes once the figure is there, and before the scene is.</summary>
    public void TakeUnfinished()
    {
        foreach (var part in Object.GetComponentsInChildren<ContourDrawable>(includeInactive: true))
        {
            part.LoadUserPainting(makeNoLongerReadable: false, ContourDrawable.SavePath_Temporary);
            if (!part.UserPaintingExists) continue;
            unfinished.Add(part);
            // One that is finished is passed over at once.
            part.TimeSinceMousePress = float.NegativeInfinity;
        }
    }

    protected override void Wake()
    {
        player = Object.AddComponent<ScenarioPlayer>();
        player.InitOnStart = false;
        player.SourceCode = ScenarioText.Read(Script, "contour lesson");
        ContourAnalyzisSettings.DrawingBeginHandler = static part =>
        {
            // Also a part with paint on it already.
            part.MySave();
            DrawableHintAnimator.Instance?.SetDrawable(part);
        };
    }

    protected override void Start() => StartRoutine(BeginInPlace());

    private IEnumerator BeginInPlace()
    {
        yield return Wait.EndOfFrame;
        Room.Enabled = false;
        Begin(isAgain: false, isUnfinished: unfinished.Count > 0);
        // The script has begun with an empty folder.
        foreach (var part in unfinished) part.SaveUserPainting();
        unfinished.Clear();
    }

    private void Begin(bool isAgain, bool isUnfinished)
    {
        ScenarioPlayer.SetBoolVar(Again, isAgain);
        ScenarioPlayer.SetBoolVar(Unfinished, isUnfinished);
        player.TryStart();
    }
}
