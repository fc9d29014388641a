using Vuro.ToolKit.AnimatorsTools;

namespace Vuro.ToolKit.Legacy;

/// <summary>Fades an object when a clip asks for it.</summary>
public sealed class ZvTransparentEffect : Behaviour
{
    private const float FramesPerSecond = 60, InFrontOfCamera = 0.5f;

    /// <summary>Moves the object in front of the camera while it fades.</summary>
    public bool autoZ;

    public float speed = 1;

    /// <summary>Answers to requests.</summary>
    public bool isApply = true;

    /// <summary>What fades; none is this object.</summary>
    public SceneObject? targetEffect;

    /// <summary>Shows as much as the other one does not.</summary>
    public SceneObject? targetInvertedEffect;

    private bool _noEffect = true;
    private float _duration, _startAlpha, _alpha, _endAlpha = 1, _origZ;

    /// <param name="frameCount">Of a sixtieth of a second each; 0 changes it at once.</param>
    public void OnTransparent(float alphaEnd, int frameCount)
    {
        if (!_noEffect || !isApply) return;
        _endAlpha = alphaEnd;
        if (frameCount <= 0 || speed <= 0)
        {
            End();
            return;
        }
        if (autoZ && Camera.Main is { } camera) MoveTo(camera.Transform.Position.Z + InFrontOfCamera);
        _startAlpha = _alpha = 1 - alphaEnd;
        _duration = frameCount / (speed * FramesPerSecond);
        _noEffect = false;
    }

    public void OnTransparent(AnimationEvent happened)
    {
        if (happened.Text == Object.Name) OnTransparent(happened.Float, happened.Int);
    }

    public void SetTransparent(float alpha)
    {
        Apply(targetEffect, alpha);
        Apply(targetInvertedEffect, 1 - alpha);
    }

    protected override void Wake()
    {
        targetEffect ??= Object;
        _origZ = targetEffect.Transform.Position.Z;
        MessageBus.Subscribe<AnimationEvent>(VrAnimEventDecorator.TransparentEffectEvent, OnTransparent);
    }

    protected override void OnDestroy() => MessageBus.Unsubscribe<AnimationEvent>(VrAnimEventDecorator.TransparentEffectEvent, OnTransparent);

    protected override void Update()
    {
        if (_noEffect) return;
        if (_endAlpha > _startAlpha ? _alpha >= _endAlpha : _alpha <= _endAlpha) End();
        else SetTransparent(_alpha);
        _alpha += (_endAlpha - _startAlpha) * Time.Delta / _duration;
    }

    private void End()
    {
        _noEffect = true;
        SetTransparent(_endAlpha);
        if (autoZ && MathF.Abs(_endAlpha) < 1e-5f) MoveTo(_origZ);
    }

    private void MoveTo(float z)
    {
        if (targetEffect.IsAlive()) targetEffect.Transform.Position = targetEffect.Transform.Position with { Z = z };
    }

    private static void Apply(SceneObject? target, float alpha)
    {
        if (!target.IsAlive()) return;
        foreach (var renderer in target.GetComponentsInChildren<Renderer>())
            if (renderer.Material is { } material && material.HasProperty(ShaderProperty.Color))
                material.Color = material.Color with { A = alpha };
    }
}
