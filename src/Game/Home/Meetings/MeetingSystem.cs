using Vuro.ToolKit.Core.Configuration;
using Vuro.ToolKit.Core.Engine;

namespace Game;

/// <summary>Decides on each visit of the home screen which pop-ups come.</summary>
public sealed class MeetingSystem : Behaviour
{
    public MenuSequenceView menuSequence = null!;

    private MeetingUsedType usedType;
    private MeetingData meetingData = new();
    private IConfigurationSource remoteConfiguration = null!;
    private IServiceStateChangeToken<bool> remoteServiceStateToken = null!;

    public bool IsShowing => menuSequence.IsShowing;

    private void Construct([Id("preferences_remote_state")] IServiceStateChangeToken<bool> remoteServiceStateToken, IConfigurationSource configurationSource) =>
        (this.remoteServiceStateToken, remoteConfiguration) = (remoteServiceStateToken, configurationSource);

    public void Initialize(NavigatorData navigatorData)
    {
        usedType = navigatorData.GetCurrentUsedType();
        menuSequence.OnHide += AnalyticsManager.Other.SendMenu;
        usedType.IncrementShowCount();
        menuSequence.SetSceneColliderEnabled(true);
        remoteServiceStateToken.Subscribe((_, _) => MainThread.Post(FetchAndShow));
    }

    /// <summary>The remote values may come when the child has long gone on to another screen.</summary>
    private void FetchAndShow()
    {
        if (!IsAlive || !Object.IsActiveInHierarchy || AppState.instance.lockWidgets || menuSequence.IsShowing) return;
        Guard.Run(FetchMeetingSettings);
        menuSequence.Show();
    }

    private void FetchMeetingSettings()
    {
        if (!remoteConfiguration.HasValue(PrefNames.RS.Meeting)) return;
        try
        {
            meetingData = JsonValues.Read<MeetingData>(remoteConfiguration.GetValue<string>(PrefNames.RS.Meeting)!) ?? new();
        }
        catch (Exception e)
        {
            EngineLog.Error($"Get error on {nameof(MeetingData)} parsing: {e.Message}", this);
            return;
        }
        if (usedType == MeetingUsedType.None || !meetingData.UsedType.HasFlag(usedType)) return;
        if (meetingData.MeetingSettings?.GetValueOrDefault(usedType) is not { } rule)
        {
            EngineLog.Warning($"There is no rule for the pop-ups of '{usedType}'.", this);
            return;
        }
        if (!rule.IsDue(usedType.GetShowCount(), usedType.GetMeetingShowCount())) return;
        usedType.IncrementMeetingShowCount();
        menuSequence.SetSequence(rule.Units);
    }
}
