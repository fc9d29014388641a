using System.Collections;
using Vuro.ToolKit.Logging.Core;
using Vuro.ToolKit.Logging.Core.Interfaces;
using Vuro.ToolKit.Singletons;
using Vuro.ToolKit.Sounds;
using Vuro.ToolKit.StorageServices.Data;
using Vuro.ToolKit.StorageServices.FileStorage.Audio;

namespace Game;

/// <summary>
/// The spoken words of the child's language: what came with the game, in "Streaming/(language)" and beside it, and what was
/// downloaded. Newly loaded words are used from the next <see cref="UpdateBundle"/> on.
/// </summary>
[BehaviourSingleton(onlyActive: true, autoCreate: true, surviveSceneLoads: true)]
public sealed class AudioBundle : BehaviourSingleton<AudioBundle>
{
    private readonly ILog log = LogFactory.CreateFor<AudioBundle>();
    private readonly List<AssetBundle> currentIntegralAssetBundleAudio = [], newIntegralAssetBundleAudio = [];
    private readonly List<AssetBundle> currentExternalAssetBundleAudio = [], newExternalAssetBundleAudio = [];
    private AppState appState = null!;
    private string previousLang = "";

    /// <summary>Of the current language's words; none when there is nothing to download.</summary>
    public DownloadingProgress? DownloadingProgress { get; set; }

    /// <summary>The language whose words are loaded.</summary>
    public string GetMyLanguage() => previousLang;

    public bool IsIntegralAssetBundles(string name) => currentIntegralAssetBundleAudio.Exists(b => b.Name == name);

    public void UpdateBundle()
    {
        TakeIntoUse(newIntegralAssetBundleAudio, currentIntegralAssetBundleAudio);
        TakeIntoUse(newExternalAssetBundleAudio, currentExternalAssetBundleAudio);
    }

    /// <summary>A spoken word or sentence; what came with the game goes before what was downloaded.</summary>
    public AudioClip? GetAudioClip(string? name) => string.IsNullOrEmpty(name) ? null :
        currentIntegralAssetBundleAudio.Concat(currentExternalAssetBundleAudio).Where(b => b.Contains(name)).Select(b => b.Load<AudioClip>(name)).FirstOrDefault(c => c != null);

    protected override void Start()
    {
        appState = AppState.instance;
        appState.AppLanguageChanged += DoAfterLanguageChange;
        previousLang = appState.currentLangStr;
        ColorVoice.Find = GetAudioClip;
        if (!AudioDirector.IsVoiceOn) Audio.VoiceVolume = 0;
        Object.SurviveSceneLoads();
        StartRoutine(LoadNextFrame());
    }

    protected override void OnDestroy()
    {
        if (appState != null) appState.AppLanguageChanged -= DoAfterLanguageChange;
    }

    private static void TakeIntoUse(List<AssetBundle> loaded, List<AssetBundle> current)
    {
        foreach (var bundle in loaded)
        {
            var index = current.FindIndex(b => b.Name == bundle.Name);
            if (index < 0) current.Add(bundle);
            else current[index] = bundle;
        }
        loaded.Clear();
    }

    private static AssetBundle? Find(string name) =>
        AssetBundle.All.FirstOrDefault(b => b.Name == name) ?? AssetBundle.FromFile(Path.Combine(Resources.StreamingFolder, name));

    private IEnumerator LoadNextFrame()
    {
        yield return null;
        LoadAssetBundle();
    }

    private void DoAfterLanguageChange(LanguageChangedEventArgs args)
    {
        if (appState.currentLangStr == previousLang) return;
        previousLang = appState.currentLangStr;
        LoadAssetBundle();
    }

    private void LoadAssetBundle()
    {
        foreach (var list in new[] { currentIntegralAssetBundleAudio, newIntegralAssetBundleAudio, currentExternalAssetBundleAudio, newExternalAssetBundleAudio })
            list.Clear();
        var language = previousLang;
        if (Find(language) is { } main) newIntegralAssetBundleAudio.Add(main);
        else log.Warning("Audio Bundle not found {0}", Path.Combine(Resources.StreamingFolder, language));
        newIntegralAssetBundleAudio.AddRange(PrefNames.VoiceCompanions.Select(c => Find(language + c)).OfType<AssetBundle>());

        // Not every language has words to download.
        DownloadingProgress = AudioLoader.HasBundle(language) ? AudioLoader.GetAssetBundle(language, 120, 5) : null;
        if (DownloadingProgress is not { } download) return;
        if (download.isDone) OnLoadComplete(download);
        else download.OnComplited += OnLoadComplete;
    }

    private void OnLoadComplete(DownloadingProgress progress)
    {
        // The child may have taken another language meanwhile.
        if (progress == DownloadingProgress && progress.result is { } bundle) newExternalAssetBundleAudio.Add(bundle);
    }
}
