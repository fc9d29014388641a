namespace Vuro.ToolKit.Core.Engine.Threading.Routines;

/// <summary>Lets a routine wait until something outside sets the status.</summary>
public class YieldTask : WaitObject
{
    public InstructionStatus Status { get; set; }

    public override bool keepWaiting => Status == InstructionStatus.Undefine;
}

/// <summary>A task that cancels itself when it takes too long.</summary>
public class LoadingTask : YieldTask
{
    private double waitUntilTime = -1;
    private float waitTime;

    /// <summary>Real seconds from the first frame in which a routine waits for this task; 0 waits for ever.</summary>
    public void CancelAfter(float expiredTimeInSeconds) => waitTime = expiredTimeInSeconds;

    public override bool keepWaiting
    {
        get
        {
            if (waitUntilTime < 0) waitUntilTime = Time.Real + waitTime;
            if (!base.keepWaiting) return false;
            if (!(waitTime > 0) || Time.Real <= waitUntilTime) return true;
            Cancel();
            return false;
        }
    }

    /// <summary>Subclasses first let go of the events that they listen to.</summary>
    protected virtual void Cancel() => Status = InstructionStatus.Canceled;
}

public enum InstructionStatus { Undefine = 0, Canceled = 1, Completed = 2, Faulted = 4 }
