using Vuro.ToolKit.Core.Engine;
using Vuro.ToolKit.Core.Engine.Threading.Dispatcher;
using Vuro.ToolKit.Logging.Core;

namespace Vuro.ToolKit.Firebase;

/// <summary>Tells, some frames after the start, whether Firebase can be used.</summary>
public sealed class FirebaseStateChangeToken : ServiceStateChangeToken<FirebaseState>
{
    private readonly ILog logger = LogFactory.CreateFor<FirebaseStateChangeToken>();

    protected override bool IsInitialized() => ServiceState.ServiceStatus == ServiceStatus.Initialized;

    public void Initialize(IFirebase firebase)
    {
        logger.Debug("Start task for Check And Fix Dependencies");
        Check(firebase).ContinueWith(
            task => EngineDispatcher.Dispatch(() => Report(task.Result)), TaskContinuationOptions.ExecuteSynchronously);
    }

    private async Task<DependencyStatus> Check(IFirebase firebase)
    {
        try
        {
            return await firebase.CheckAndFixDependencies().ConfigureAwait(false);
        }
        catch (Exception e)
        {
            logger.Error(e, "The check of the Firebase dependencies failed: ");
            return DependencyStatus.Failed;
        }
    }

    private void Report(DependencyStatus status)
    {
        if (status == DependencyStatus.Available) logger.Debug("DependencyStatus.Available");
        else logger.Error("Could not resolve all Firebase dependencies: {0}", status);
        ServiceState = new FirebaseState(status == DependencyStatus.Available ? ServiceStatus.Initialized : ServiceStatus.Broken, status);
    }
}

public readonly record struct FirebaseState(ServiceStatus ServiceStatus, DependencyStatus DependencyStatus);

/// <summary>Whether the parts of the system that Firebase needs can be used.</summary>
public enum DependencyStatus { Available = 0, Missing = 1, Failed = 2 }

/// <summary>What must be in order before any Firebase service is used.</summary>
public interface IFirebase
{
    /// <summary>Ends on any thread.</summary>
    Task<DependencyStatus> CheckAndFixDependencies();
}

/// <summary>Stands in where Firebase does not exist: its services work on local files and need nothing.</summary>
public sealed class LocalFirebase : IFirebase
{
    public Task<DependencyStatus> CheckAndFixDependencies() => Task.FromResult(DependencyStatus.Available);
}
