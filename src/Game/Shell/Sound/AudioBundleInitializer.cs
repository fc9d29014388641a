namespace Game;

/// <summary>Has the spoken words loaded early.</summary>
public sealed class AudioBundleInitializer : Behaviour
{
    protected override void Wake()
    {
        EngineLog.Message("AudioBundleInitializer");
        _ = AudioBundle.Instance;
        EngineLog.Message("AudioBundleInitializer end");
    }
}
