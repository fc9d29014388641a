namespace Game;

/// <summary>Reports when the logo is there and when it has gone.</summary>
public sealed class LogoAnalyticsComponent : Behaviour
{
    protected override void Start() => AnalyticsManager.Logo.SendOpenLogo();

    protected override void OnDestroy() => AnalyticsManager.Logo.SendCloseLogo();
}
