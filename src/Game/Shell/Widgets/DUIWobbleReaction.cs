using Vuro.ToolKit.Sounds;
using Vuro.ToolKit.StandardMenus;

namespace Game;

/// <summary>Lets a thing in the scene wobble when the pointer comes over it or presses it.</summary>
public class DUIWobbleReaction : Behaviour
{
    /// <summary>Seconds.</summary>
    public float duration = 0.5f;

    public int Cycles = 5;
    public float PowerDecay = 1;
    public float Amplitude = 0.125f;

    /// <summary>The shortest time between two wobbles, in durations.</summary>
    public float RefractoryTime = 0.5f;

    public bool canReact = true;

    /// <summary>The pointer coming over it starts nothing.</summary>
    public bool reactToClickOnly;

    public bool haveSoundEffect = true;
    public bool haveBounceEffect = true;

    /// <summary>Acts on the press; otherwise at the end of the wobble.</summary>
    public bool assyncTouch = true;

    /// <summary>The scale at rest.</summary>
    [NotStored] public Vector3 scale = Vector3.One;

    private double startTime = double.NegativeInfinity;

    public bool is_reacting { get; private set; }

    protected virtual void DoTouch() { }
    protected virtual void DoAfterTouch() { }
    protected virtual void DoStart() { }
    protected virtual void DoLateUpdate() { }

    protected override void Start()
    {
        scale = Transform.LocalScale;
        DoStart();
    }

    public void OnMouseDownMT()
    {
        if (!canReact) return;
        if (haveBounceEffect) startWobbleReaction();
        if (haveSoundEffect) Audio.PlayClick();
        if (assyncTouch) DoTouch();
    }

    public void OnMouseEnterMT()
    {
        if (!reactToClickOnly && canReact && haveBounceEffect) startWobbleReaction();
    }

    public void EmulateTouch() => OnMouseDownMT();

    public void startWobbleReaction()
    {
        if (Time.Now - startTime <= RefractoryTime * duration) return;
        if (is_reacting) stopWobbleReaction();
        is_reacting = true;
        startTime = Time.Now;
    }

    public void stopWobbleReaction()
    {
        is_reacting = false;
        if (!assyncTouch) DoTouch();
        DoAfterTouch();
    }

    protected override void LateUpdate()
    {
        var t = (float)((Time.Now - startTime) / duration);
        if (is_reacting && t < 1) Transform.LocalScale = Wobble.Stretch(scale, t, Amplitude, Cycles, PowerDecay);
        else if (is_reacting) stopWobbleReaction();
        else Transform.LocalScale = scale;
        DoLateUpdate();
    }

    /// <summary>A wobble that is cut short has no late effect.</summary>
    protected override void OnDisable()
    {
        if (is_reacting) Transform.LocalScale = scale;
        is_reacting = false;
    }
}
