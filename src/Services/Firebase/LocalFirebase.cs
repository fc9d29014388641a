namespace Vuro.ToolKit.Firebase;

/// <summary>Stands in where Firebase does not exist: its services work on local files and need nothing.</summary>
public sealed class LocalFirebase : IFirebase
{
    public Task<DependencyStatus> CheckAndFixDependencies() => Task.FromResult(DependencyStatus.Available);
}
