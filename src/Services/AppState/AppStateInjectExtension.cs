namespace Vuro.ToolKit.ApplicationState.Inject;

public static class AppStateInjectExtension
{
    public static AppStateInject DiAppState(this ServiceContainer container) => new(container);
}
