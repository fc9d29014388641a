namespace Vuro.ToolKit.ApplicationState.Inject;

public sealed class AppStateInject(ServiceContainer container)
{
    public AppStateInject BindAppState()
    {
        container.BindWithInterfaces<AppState>().AtStart();
        container.BindWithInterfaces<LanguageState>().AtStart();
        return this;
    }
}
