using Vuro.ToolKit.AppConfiguration.Utilities;

namespace Vuro.ToolKit.Sounds;

/// <summary>Clips that play through a mixer group of their own, whatever sound group plays them.</summary>
public sealed class AudioMixerGroupSettings : SettingsAsset
{
    private static AudioMixerGroupSettings? instance;

    [Stored] private LabeledAudioClipGroup[]? audioGroups;
    private Dictionary<AudioClip, string>? clipsToGroupName;

    public struct LabeledAudioClipGroup
    {
        public string groupName;
        public AudioClip?[]? clips;
    }

    static AudioMixerGroupSettings() => StaticState.OnReset(static () => instance = null);

    public static AudioMixerGroupSettings Instance =>
        instance is { IsAlive: true } ? instance : instance = ConfigAssetCreator.CreateFromResources<AudioMixerGroupSettings>("AudioMixers/", nameof(AudioMixerGroupSettings));

    public string? GetAudioMixerGroupName(AudioClip audioClip) => (clipsToGroupName ??= MapClips()).GetValueOrDefault(audioClip);

    /// <summary>The first group that lists a clip has it.</summary>
    private Dictionary<AudioClip, string> MapClips()
    {
        var map = new Dictionary<AudioClip, string>();
        foreach (var group in audioGroups ?? [])
            foreach (var clip in group.clips ?? [])
                if (clip != null)
                    map.TryAdd(clip, group.groupName);
        return map;
    }
}
