namespace Vuro.Engine;

/// <summary>What happens at the end of a clip.</summary>
public enum ClipWrap
{
    /// <summary>As the clip itself says; a clip that says nothing plays once.</summary>
    Default = 0,
    Once = 1,
    Loop = 2,
    PingPong = 4,
    /// <summary>Holds the last pose and never counts as ended.</summary>
    ClampForever = 8,
}
