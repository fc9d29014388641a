namespace Vuro.ToolKit.AppsIdentifiers.Inject;

public sealed class AppsIdentifiersInject(ServiceContainer container)
{
    public AppsIdentifiersInject BindAppsIdentifiers()
    {
        container.Bind<AppsIdentifiersController>().AtStart();
        return this;
    }
}

public static class AppsIdentifiersInjectExtension
{
    public static AppsIdentifiersInject DiAppsIdentifiers(this ServiceContainer container) => new(container);
}
