namespace Game;

/// <summary>How the child came to the play zone, and what happened there.</summary>
public struct PlayModuleData
{
    /// <summary>Straight from a lesson.</summary>
    public bool IsAfterDrawing;

    /// <summary>Scenes with items that were played to their end.</summary>
    public int TimelineFinishedNumber;

    public void IncreaseTimelineFinishedNumber() => TimelineFinishedNumber++;
}

/// <summary>What the play zone begins with.</summary>
public sealed record PlayModuleTransitionData(SelectedCharacterOrItemEventArgs CharacterOrItem, PlayModuleData PlayModuleData);
