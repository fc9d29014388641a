namespace Vuro.ToolKit.ApplicationState.Inject;

public static class AppStateInjectExtension
{
    public static AppStateInject DiAppState(this ServiceContainer container) => new(container);
}

public sealed class AppStateInject(ServiceContainer container)
{
    public AppStateInject BindAppState()
    {
        container.BindWithInterfaces<AppState>().AtStart();
        container.BindWithInterfaces<LanguageState>().AtStart();
        return this;
    }
}
