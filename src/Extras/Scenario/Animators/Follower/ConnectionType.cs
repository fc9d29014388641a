namespace Vuro.ToolKit.AnimatorsTools.Editor;

/// <summary>How an object repeats the motion of its lead.</summary>
public enum ConnectionType
{
    None = 0,

    /// <summary>As the lead moves within its own parent.</summary>
    CopyMovement = 1,

    /// <summary>As if it were tied to the lead.</summary>
    ConnectAsChild = 2,
}
