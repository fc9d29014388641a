namespace Game;

/// <summary>Reports each opening of the info menu, and whether it changed the language.</summary>
public sealed class InfoMenuAnalyticsView : Behaviour
{
    protected override void OnEnable()
    {
        AnalyticsManager.InfoMenu.PrevLang = AppState.instance.currentLangStr;
        AnalyticsManager.InfoMenu.LangChange = "";
        AnalyticsManager.InfoMenu.SendOpenInfo();
    }

    protected override void OnDisable() => AnalyticsManager.InfoMenu.SendCloseInfo(AnalyticsManager.InfoMenu.LangChange);
}
