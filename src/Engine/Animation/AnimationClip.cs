namespace Vuro.Engine;

/// <summary>
/// A short motion of named parts and of fields of their components. Everything but fields counts from the way a part rests,
/// so that figures of different build share their clips; parts that a figure lacks are passed over.
/// </summary>
public sealed class AnimationClip : SettingsAsset
{
    /// <summary>As written; 0 means until the last key.</summary>
    [Stored] private float length;

    public ClipWrap Wrap = ClipWrap.Once;
    public ClipPart[] Parts = [];
    public AnimationEvent[] Events = [];

    private List<ClipCurve>? curves;
    private float lastKey;

    /// <summary>Seconds.</summary>
    public float Length
    {
        get
        {
            _ = Curves;
            return length > 0 ? length : lastKey;
        }
        set => length = value;
    }

    internal List<ClipCurve> Curves => curves ?? Compile();

    /// <summary>Adds a curve made in code.</summary>
    public void Add(string part, ClipChannel channel, Curve curve) => Add(new ClipCurve(part, channel, null, curve));

    /// <summary>Adds a curve for a field, named as in <see cref="ClipField"/>.</summary>
    public void Add(string part, string field, Curve curve) => Add(new ClipCurve(part, null, field, curve));

    private void Add(ClipCurve curve)
    {
        Curves.Add(curve);
        if (curve.Curve.Keys.Length > 0) lastKey = MathF.Max(lastKey, curve.Curve.Keys[^1].Time);
    }

    private List<ClipCurve> Compile()
    {
        curves = [];
        foreach (var part in Parts)
        {
            foreach (var (channel, keys) in part.Lines)
                if (keys != "")
                    Add(new ClipCurve(part.Part, channel, null, Read(part.Part, channel, keys)));
            foreach (var field in part.Fields)
                Add(new ClipCurve(part.Part, null, field.Field, Read(part.Part, null, field.Keys)));
        }
        if (Wrap == ClipWrap.Loop)
            foreach (var curve in curves)
                KeyText.Close(curve.Curve, Length);
        return curves;
    }

    private Curve Read(string part, ClipChannel? channel, string keys)
    {
        try
        {
            return KeyText.Read(keys, channel);
        }
        catch (FormatException e)
        {
            EngineLog.Error($"Clip '{Name}', part '{part}', {channel?.ToString() ?? "field"}: {e.Message}", this);
            return new Curve();
        }
    }

    /// <summary>Makes the calls that lie between two times, which may have run past the clip's ends.</summary>
    internal void RaiseEvents(SceneObject target, float from, float to, ClipWrap wrap)
    {
        foreach (var call in Events)
        {
            var passes = wrap switch
            {
                ClipWrap.Loop => Passes(call.Time, Length, from, to),
                ClipWrap.PingPong => Passes(call.Time, 2 * Length, from, to) || Passes(2 * Length - call.Time, 2 * Length, from, to),
                _ => from <= to ? from <= call.Time && (call.Time < to || to >= Length && from < Length) : to <= call.Time && call.Time < from,
            };
            if (passes) target.SendMessage(call.Function, call);
        }
    }

    private static bool Passes(float time, float period, float from, float to) =>
        MathF.Ceiling((from - time) / period) != MathF.Ceiling((to - time) / period);

    /// <summary>Where in a clip of this length a time lies that may have run past its end or before its start.</summary>
    public static float WrapTime(float time, float length, ClipWrap wrap)
    {
        if (!(length > 0)) return 0;
        switch (wrap)
        {
            case ClipWrap.Loop:
                time %= length;
                return time < 0 ? time + length : time;
            case ClipWrap.PingPong:
                time %= 2 * length;
                if (time < 0) time += 2 * length;
                return time > length ? 2 * length - time : time;
            default:
                return Math.Clamp(time, 0, length);
        }
    }
}

/// <summary>One moving value: a channel of the part, or else a field.</summary>
internal sealed record ClipCurve(string Part, ClipChannel? Channel, string? Field, Curve Curve);
