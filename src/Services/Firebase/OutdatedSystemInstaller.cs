namespace Vuro.ToolKit.Firebase.Inject;

/// <summary>Starts the check once all services exist.</summary>
public sealed class OutdatedSystemInstaller(FirebaseStateChangeToken token, IFirebase firebase) : IInitializable
{
    public void Initialize() => token.Initialize(firebase);
}
