using Vuro.ToolKit.Core.Configuration;
using Vuro.ToolKit.Core.Configuration.AnalyticsKeys;
using Vuro.ToolKit.Core.Engine.Threading.Routines;
using Vuro.ToolKit.Logging.Core;
using Vuro.ToolKit.Logging.Core.Interfaces;
using static Game.SurveyPage;

namespace Game;

/// <summary>A few questions to parents, one page after the other, until somebody has gone through all of them once.</summary>
public sealed class SurveyMenuUnit : MeetingMenuUnit
{
    private static readonly ILog Log = LogFactory.CreateFor<SurveyMenuUnit>();

    public List<SurveyPage> pages = [];

    /// <summary>Takes all touches while a page slides.</summary>
    public SceneObject uiRaycastBlocker = null!;

    private IConfigurationSource configurationSource = null!;
    private List<SurveyPage> pagesToShow = [];

    public override UnitType Type => UnitType.Questionnaire;

    private void Construct(IConfigurationSource configurationSource) => this.configurationSource = configurationSource;

    public override bool IsNeedToShow() => EnginePreferences.GetInt(PrefNames.StartScene.SurveyPass) != 1;

    public override void Init()
    {
        var skipData = Read<SurveySkipData>(PrefNames.RS.SurveyQuestionsSettings) ?? new();
        // A name that is no page's is passed over, and so is a list in which none is.
        var named = Read<List<SurveySlideData?>>(PrefNames.RS.SurveyQuestionsConfig)?
            .Select(s => Enum.TryParse<SurveyPageType>(s?.SlideName, ignoreCase: true, out var type) ? pages.Find(p => p.pageType == type) : null).OfType<SurveyPage>().Distinct().ToList();
        pagesToShow = named is { Count: > 0 } ? named : pages;
        foreach (var page in pagesToShow)
        {
            page.OnNextMoved += p => ChangePage(p, MoveDirection.Left);
            page.OnPreviousMoved += p => ChangePage(p, MoveDirection.Right);
            page.OnClosePressed += End;
            page.Init(skipData);
        }
    }

    public override void Show() => pagesToShow[0].Show();

    private T? Read<T>(AnalyticsKey key) where T : class
    {
        try
        {
            if (configurationSource.HasValue(key)) return JsonValues.Read<T>(configurationSource.GetValue<string>(key)!);
            Log.Warning("Remotes not found the key {0}", key);
        }
        catch (Exception e)
        {
            EngineLog.Error($"'{key}' cannot be read: {e.Message}", this);
        }
        return null;
    }

    private void ChangePage(SurveyPage page, MoveDirection direction)
    {
        var next = pagesToShow.IndexOf(page) + (direction == MoveDirection.Left ? 1 : -1);
        if (next < 0 || next >= pagesToShow.Count)
        {
            End(page);
            return;
        }
        page.Hide(direction);
        pagesToShow[next].Show(direction);
        uiRaycastBlocker.SetActive(true);
        RoutineHelper.StartRoutine(RoutineHelper.WaitThenCallback(SlideMoveTime, () => uiRaycastBlocker.SetActive(false)));
    }

    private void End(SurveyPage page)
    {
        Hide();
        AnalyticsManager.Survey.SendCloseSurvey(page.LastSkipAction, page.pageType.ToString());
    }
}
