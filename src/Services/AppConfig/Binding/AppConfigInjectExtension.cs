/*
 * Opens the chain of configuration bindings on a service container.
 */
namespace Vuro.ToolKit.AppConfiguration.Inject;

public static class AppConfigInjectExtension
{
    public static AppConfigInject DiAppConfig(this ServiceContainer container) => new(container);
}
