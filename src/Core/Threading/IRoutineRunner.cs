using System.Collections;

namespace Vuro.ToolKit.Core.Engine.Threading.Routines;

/// <summary>Runs routines for services that are no components.</summary>
public interface IRoutineRunner
{
    Routine StartRoutine(IEnumerator routine);
    void StopRoutine(Routine? routine);
    void StopRoutine(IEnumerator routine);
}
