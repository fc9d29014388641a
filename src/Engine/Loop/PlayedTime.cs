namespace Vuro.Engine;

/// <summary>
/// Says by how much the game goes on in each frame. The first frames of a scene can take longer than a fade, which then would be
/// over before anybody saw it. So a few slow frames count as usual ones; only on a machine that stays slow do they count in full.
/// </summary>
public sealed class PlayedTime
{
    /// <summary>Seconds by which a frame may be late before it counts as held up.</summary>
    private const float Lateness = 0.03f;

    private float usual;

    /// <param name="seconds">Since the last frame.</param>
    /// <param name="planned">What they were meant to be.</param>
    public float Next(float seconds, float planned)
    {
        var played = MathF.Min(seconds, MathF.Max(planned + Lateness, 2 * usual));
        usual = Numbers.Lerp(usual, played, 0.2f);
        return played;
    }
}
