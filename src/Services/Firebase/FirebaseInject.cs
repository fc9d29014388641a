using Vuro.ToolKit.Core.Engine.Inject;

namespace Vuro.ToolKit.Firebase.Inject;

public static class InjectExtensions
{
    /// <summary>Binds the token "firebase" and the check behind it.</summary>
    public static ServiceContainer BindFirebaseService(this ServiceContainer container)
    {
        if (!container.IsBound<IFirebase>()) container.Bind<IFirebase>().To<LocalFirebase>();
        container.BindServiceStateChangeToken<FirebaseState, FirebaseStateChangeToken>("firebase").AtStart();
        container.Bind<OutdatedSystemInstaller>();
        return container;
    }
}

/// <summary>Starts the check once all services exist.</summary>
public sealed class OutdatedSystemInstaller(FirebaseStateChangeToken token, IFirebase firebase) : IInitializable
{
    public void Initialize() => token.Initialize(firebase);
}
