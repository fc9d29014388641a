namespace Vuro.ToolKit.AssemblyBuilder.MarketingSettings;

public enum TouchMarkerMode { Off, Touch, TouchAndPencil }

/// <summary>Whether screen recordings show where the finger is.</summary>
public interface ITouchMarkerSettings
{
    TouchMarkerMode Mode { get; }
}

/// <summary>The setting in "Settings/TouchMarkerSettings"; off without such a file.</summary>
public sealed class TouchMarkerSettings : SettingsAsset, ITouchMarkerSettings
{
    [Stored] public TouchMarkerMode Mode { get; private set; }

    public static TouchMarkerSettings Load() => Resources.Load<TouchMarkerSettings>("Settings/TouchMarkerSettings") ?? new();
}
