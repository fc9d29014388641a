namespace Vuro.ToolKit.Core.Engine.Threading.Routines;

public enum InstructionStatus { Undefine = 0, Canceled = 1, Completed = 2, Faulted = 4 }
