namespace Vuro.Engine;

/// <summary>Named groups that sources play through, each with a volume that code may take over under a name of its own.</summary>
public sealed class AudioMixer : SettingsAsset
{
    [Stored] private GroupData[] groups = [];

    private sealed class GroupData
    {
        public string Name = "";
        public float Decibels;

        /// <summary>The name for code; empty where code has no say.</summary>
        public string Parameter = "";
    }

    /// <summary>In the order of the asset.</summary>
    public IReadOnlyList<AudioMixerGroup> Groups => field ??= [.. groups.Select(g => new AudioMixerGroup(g.Name, g.Decibels))];

    /// <summary>Takes a volume over; false when there is none of that name.</summary>
    public bool SetFloat(string parameter, float decibels)
    {
        if (Find(parameter) is not { } index) return false;
        Groups[index].SetDecibels(decibels);
        return true;
    }

    public bool GetFloat(string parameter, out float decibels)
    {
        var index = Find(parameter);
        decibels = index == null ? 0 : Groups[index.Value].Decibels;
        return index != null;
    }

    /// <summary>Gives a volume back to what the asset says.</summary>
    public bool ClearFloat(string parameter) => Find(parameter) is { } index && SetFloat(parameter, groups[index].Decibels);

    private int? Find(string parameter)
    {
        var index = parameter == "" ? -1 : Array.FindIndex(groups, g => g.Parameter == parameter);
        return index < 0 ? null : index;
    }
}
