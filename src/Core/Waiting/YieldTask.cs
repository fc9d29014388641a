namespace Vuro.ToolKit.Core.Engine.Threading.Routines;

/// <summary>Lets a routine wait until something outside sets the status.</summary>
public class YieldTask : WaitObject
{
    public InstructionStatus Status { get; set; }

    public override bool keepWaiting => Status == InstructionStatus.Undefine;
}
