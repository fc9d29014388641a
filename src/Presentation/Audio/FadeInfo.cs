namespace Vuro.ToolKit.Sounds;

/// <summary>A volume on its way, in game time.</summary>
public struct FadeInfo
{
    public bool Active;

    /// <summary>The owner ends with the fade.</summary>
    public bool SelfDestruct;

    public double TimeStart;
    public float Duration;
    public float VolumeStart;
    public float VolumeEnd;

    /// <param name="volumeEnd">Below 0 fades to silence and then ends the owner.</param>
    /// <param name="duration">Seconds; below 0 stops a running fade where it is.</param>
    public void Initialize(float volumeStart, float volumeEnd, float duration)
    {
        Active = duration >= 0;
        SelfDestruct = volumeEnd < 0;
        TimeStart = Time.Now;
        Duration = MathF.Abs(duration);
        VolumeStart = Math.Clamp(volumeStart, 0, 1);
        VolumeEnd = Math.Clamp(volumeEnd, 0, 1);
    }

    /// <summary>False tells the owner to end now.</summary>
    public bool Update(ref float volume)
    {
        if (!Active) return true;
        var share = Duration > 0 ? (float)Math.Clamp((Time.Now - TimeStart) / Duration, 0, 1) : 1;
        volume = float.Lerp(VolumeStart, VolumeEnd, share);
        if (share < 1) return true;
        Active = false;
        return !SelfDestruct;
    }
}
