namespace Vuro.Engine;

public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }

/// <summary>A finger or pen on the screen. One that was lifted is listed for one last frame.</summary>
public struct Touch(int fingerId, Vector2 position)
{
    /// <summary>How far a finger that reports no angle stands up: upright, in radians.</summary>
    public const float Upright = MathF.PI / 2;

    /// <summary>0 or above; free again once the finger has left.</summary>
    public int FingerId = fingerId;

    public TouchPhase Phase;

    /// <summary>Pixels from the lower left.</summary>
    public Vector2 Position = position;

    public bool IsStylus;

    /// <summary>1 is a usual press.</summary>
    public float Pressure = 1;

    /// <summary>The pen's angle to the screen and the direction in which it leans, in radians.</summary>
    public float Altitude = Upright, Azimuth;

    public readonly bool IsOver => Phase is TouchPhase.Ended or TouchPhase.Cancelled;
}
