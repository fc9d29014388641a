using System.Collections;

namespace Game;

/// <summary>Has the spoken words loaded early, but not before the first ink is there.</summary>
public sealed class AudioBundleInitializer : Behaviour
{
    private const float Delay = 0.3f;

    protected override void Start() => StartRoutine(Load());

    private static IEnumerator Load()
    {
        yield return Wait.Seconds(Delay);
        EngineLog.Message("AudioBundleInitializer");
        _ = AudioBundle.Instance;
        EngineLog.Message("AudioBundleInitializer end");
    }
}
