/*
 * Turns the asynchronous dependency check into a state change. Initialize starts Check, whose
 * result is posted to Report; Report logs it and sets ServiceState, which IsInitialized reads.
 */
using Vuro.ToolKit.Core.Engine;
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
        // Taken before the check starts, because the check may end on any thread and the
        // continuation runs right there.
        var post = MainThread.PostToThisRun();
        // Reading Result does not rethrow a failed check, since Check has already turned the
        // exception into Failed.
        Check(firebase).ContinueWith(task => post(() => Report(task.Result)), TaskContinuationOptions.ExecuteSynchronously);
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
        // Missing and Failed both give Broken; the second field keeps which of them it was.
        ServiceState = new FirebaseState(status == DependencyStatus.Available ? ServiceStatus.Initialized : ServiceStatus.Broken, status);
    }
}

public readonly record struct FirebaseState(ServiceStatus ServiceStatus, DependencyStatus DependencyStatus);
