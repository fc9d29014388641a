using Game;

namespace Vuro.Installers;

/// <summary>Adds the services that live as long as the game scene.</summary>
public static class ServicesInstaller
{
    private static ServiceContainer? current;

    static ServicesInstaller() => StaticState.OnReset(static () => current = null);

    /// <summary>To be called by the scene before it makes its first component.</summary>
    public static void InstallBindings()
    {
        current?.Dispose();
        var container = current = new ServiceContainer(ServiceContainer.Project);
        container.BindEngineDispatcher();
        container.BindInstance(Resources.Load<ActivityThemes>("ActivityThemes")!);
        RegisterPerformanceService(container);
        container.Start();
        Components.Inject = container.Inject;
    }

    private static void RegisterPerformanceService(ServiceContainer container)
    {
        if (Host.Device.Platform == RunningPlatform.Ios) container.Bind<IPerformanceService>().To<PerformanceServiceIOS>();
        else container.Bind<IPerformanceService>().To<PerformanceServiceStub>();
    }
}
