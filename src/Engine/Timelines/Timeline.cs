namespace Vuro.Engine;

/// <summary>A short scene: tracks with clips that lie at their times.</summary>
public sealed class Timeline : SettingsAsset
{
    public TimelineTrack[] Tracks = [];

    /// <summary>Seconds until the last clip ends.</summary>
    public double Duration => Tracks.Select(t => t.End).DefaultIfEmpty().Max();
}
