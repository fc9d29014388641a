namespace Vuro.ToolKit.ANRWatchDog.Inject;

public static class InjectExtensions
{
    /// <summary>Watches the main thread, and logs what the last run's watch has written.</summary>
    /// <param name="anrTimeout">How long a frame may take, in milliseconds.</param>
    public static ServiceContainer BindAnrLogsUploader(this ServiceContainer container, int anrTimeout = 4500)
    {
        container.Bind<AnrLogsUploader>();
        AnrListenerService.Configure(anrTimeout);
        container.Bind<AnrListenerService>().ToNewObject<AnrListenerService>($"_autoGlobal_{nameof(AnrListenerService)}").AtStart();
        return container;
    }
}
