using System.Collections;

namespace Vuro.Engine;

/// <summary>
/// A running sequence of steps that belongs to a component. However it ends, also with its object, its <c>finally</c> blocks run.
/// </summary>
public sealed class Routine
{
    internal enum Phase { Frame, EndOfFrame, FixedStep }

    internal readonly Component Owner;
    internal readonly IEnumerator Steps;
    internal Phase WaitsFor;
    private object? waiting;
    private double due;
    private int startFrame;
    private bool isStepping;

    internal Routine(Component owner, IEnumerator steps)
    {
        Owner = owner;
        Steps = steps;
    }

    /// <summary>True once the last step has run or the routine was stopped.</summary>
    public bool IsDone { get; private set; }

    /// <summary>No further step runs; one that is running now still comes to its end.</summary>
    public void Stop()
    {
        if (IsDone) return;
        IsDone = true;
        if (!isStepping) RunFinally();
    }

    /// <summary>A wait that fails ends the routine, as a failing step does.</summary>
    internal bool IsReady()
    {
        try
        {
            return waiting switch
            {
                null => Time.Frame != startFrame,
                Wait.SecondsWait seconds => Time.Frame != startFrame && (seconds.IsReal ? Time.Real : Time.Now) >= due,
                Routine other => other.IsDone,
                WaitObject wait => !wait.keepWaiting,
                _ => true,
            };
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, Owner);
            Stop();
            return false;
        }
    }

    internal void Step()
    {
        if (IsDone) return;
        bool more;
        isStepping = true;
        try
        {
            more = Steps.MoveNext();
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, Owner);
            more = false;
        }
        isStepping = false;
        if (more && IsDone) RunFinally();
        if (!more) IsDone = true;
        if (IsDone) return;

        waiting = Steps.Current;
        startFrame = Time.Frame;
        WaitsFor = waiting == Wait.EndOfFrame ? Phase.EndOfFrame : waiting == Wait.FixedStep ? Phase.FixedStep : Phase.Frame;
        if (waiting is Wait.SecondsWait seconds) due = (seconds.IsReal ? Time.Real : Time.Now) + seconds.Seconds;
        else if (waiting is IEnumerator inner) waiting = Routines.Start(Owner, inner);
    }

    private void RunFinally()
    {
        if (Steps is IDisposable steps) Guard.Run(steps, static s => s.Dispose());
    }
}
