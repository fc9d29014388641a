namespace Vuro.ToolKit.Firebase;

/// <summary>What must be in order before any Firebase service is used.</summary>
public interface IFirebase
{
    /// <summary>Ends on any thread.</summary>
    Task<DependencyStatus> CheckAndFixDependencies();
}

/// <summary>Whether the parts of the system that Firebase needs can be used.</summary>
public enum DependencyStatus { Available = 0, Missing = 1, Failed = 2 }

/// <summary>Stands in where Firebase does not exist: its services work on local files and need nothing.</summary>
public sealed class LocalFirebase : IFirebase
{
    public Task<DependencyStatus> CheckAndFixDependencies() => Task.FromResult(DependencyStatus.Available);
}
