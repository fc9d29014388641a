namespace Vuro.ToolKit.Firebase;

/// <summary>What must be in order before any Firebase service is used.</summary>
public interface IFirebase
{
    /// <summary>Ends on any thread.</summary>
    Task<DependencyStatus> CheckAndFixDependencies();
}
