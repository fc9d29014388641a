namespace Vuro.ToolKit.AnimatePath;

/// <summary>What a place beyond the end of a path means.</summary>
public enum EndOfPath
{
    Loop = 0,
    Reverse = 1,
    Stop = 2,
}
