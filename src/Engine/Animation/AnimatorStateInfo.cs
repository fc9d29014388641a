namespace Vuro.Engine;

/// <summary>A state at one moment; all zero for "no state".</summary>
/// <param name="FullPathHash">Of "Base Layer.", the groups and the state, joined with dots.</param>
/// <param name="Length">Seconds of one run of the clip.</param>
/// <param name="NormalizedTime">1 is one run of the clip; goes on growing after it.</param>
public readonly record struct AnimatorStateInfo(int FullPathHash, string Tag, float Length, float NormalizedTime)
{
    public bool IsTag(string tag) => Tag == tag;
}
