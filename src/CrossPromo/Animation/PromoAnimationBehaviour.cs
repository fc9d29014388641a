using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using Vuro.ToolKit.CrossPromotion.Service.Impl;

namespace Vuro.ToolKit.CrossPromotion.Runtime;

/// <summary>
/// Moves an icon or a banner: an intro once, and then the background again and again with pauses between.
/// <see cref="PromoAnimationParts"/> tells what it looks for below its object.
/// </summary>
public sealed partial class PromoAnimationBehaviour : Behaviour
{
    public enum State { Init = 0, Reset = 1, Play = 2, Stop = 3, Disabled = 4 }

    private static readonly ILog logger = LogFactory.CreateFor<PromoAnimationBehaviour>(LogConstants.PromoUsageLogAnimation);

    [Stored] private PromoAnimationSettings? settings;
    [Stored] private bool isIcon;
    [Stored] private int bundleRevision;

    private PromoAnimationClip? introAnimation;
    private IPromoAnimationItem? backgroundAnimation;
    private bool firstAnimationSequencePlaybackStarted, registeredPlayback;
    private CrossPromoState? promoState;
    private PromoSettings? applicationSettings;
    private State animationState;

    /// <summary>What sets a pose or plays at present.</summary>
    private Routine? run;

    public bool IsPlaying => animationState == State.Play;

    /// <summary>Plays what begins anew with the icon, and not a background that the game has started.</summary>
    public bool IsPlayingSequence => IsPlaying && !(IsUnderManualControl && backgroundAnimation is { isPlaying: true });

    public State AnimationState
    {
        get => animationState;
        private set
        {
            if (animationState == value) return;
            animationState = value;
            logger.Info("{0} changed state to {1}", logPrefix, value);
        }
    }

    private string logPrefix => field ??= $"Animation ({Object.Name}):";

    private bool IsUnderManualControl => isIcon && applicationSettings?.iconAnimationControlType == IconAnimationControlType.ManualBckg;

    public void Init(int bundleRevision, bool isIcon, PromoAnimationSettings? settings, CrossPromoState promoState, PromoSettings promoSettings)
    {
        (this.bundleRevision, this.isIcon, this.settings) = (bundleRevision, isIcon, settings);
        Init(promoState, promoSettings);
        CheckSettings("Init() call: you passed empty settings set.");
        GetAnimationComponent();
    }

    /// <summary>Hands a copy what copies do not bring along.</summary>
    public void Init(CrossPromoState promoState, PromoSettings promoSettings) => (this.promoState, applicationSettings) = (promoState, promoSettings);

    /// <summary>To be called on a copy, which has parts of its own.</summary>
    public void RefreshSettings()
    {
        CheckSettings("RefreshSettings() call: copy has empty settings set.");
        RegisterPlayback(true);
        GetAnimationComponent();
        if (AnimationState == State.Disabled) RegisterPlayback(false);
    }

    /// <summary>Shows the end of the intro over the start of the background.</summary>
    public void ResetToIdleAsync(Action callback) => Reset(callback, ResetToIdle());

    public void ResetToFirstFrameAsync(Action callback) => Reset(callback, ResetToFirstFrame());

    /// <returns>Whether it runs now.</returns>
    public bool PlayAnimationSequence()
    {
        if (!IsReady()) return false;
        if (AnimationState == State.Play)
        {
            logger.Info("{0} PlayAnimationSequence() is already working!", logPrefix);
            return true;
        }
        logger.Info("{0} PlayAnimationSequence() started", logPrefix);
        if (AnimationState == State.Reset) StopAnimationRun();
        run = StartRoutine(PlaySequence());
        return true;
    }

    public void StopAnimationSequence()
    {
        if (!IsReady()) return;
        if (AnimationState == State.Stop)
        {
            logger.Info("{0} StopAnimationSequence() won't be executed: animation isn't playing", logPrefix);
            return;
        }
        StopAnimationRun();
        backgroundAnimation?.SetFirstFrame();
        introAnimation?.SetFirstFrame();
    }

    /// <summary>Plays the background once, for icons whose background the game starts itself. Calls back however it ends.</summary>
    public IEnumerator PlayBackgroundClipAsync(Action callback)
    {
        if (!IsUnderManualControl)
            logger.Error("{0} PlayBackgroundClipAsync() won't be started: {1}", logPrefix, isIcon
                ? "you need to enable bckg animation manual playback in PromoSettings (set 'iconAnimationControlType' option to 'ManualBckg')."
                : "manual animation control is not available for banners.");
        else if (IsReady())
        {
            if (AnimationState == State.Reset) StopAnimationRun();
            if (!firstAnimationSequencePlaybackStarted) logger.Info("{0} intro animation has not been played yet", logPrefix);
            if (AnimationState == State.Play) logger.Info("{0} waiting for playing animation to stop", logPrefix);
            else if (backgroundAnimation != null) run = StartRoutine(PlayBackground(backgroundAnimation));
            else logger.Info("{0} bckg animation is disabled", logPrefix);
            yield return run;
        }
        callback();
    }

    /// <summary>In seconds; 0 where none is played.</summary>
    public float GetIntroClipLength() => AnimationState is State.Init or State.Disabled ? 0 : introAnimation?.GetClipLength() ?? 0;

    protected override void OnDestroy()
    {
        backgroundAnimation?.OnDestroy();
        introAnimation?.OnDestroy();
        RegisterPlayback(false);
    }

    [MemberNotNull(nameof(settings))]
    private void CheckSettings(string problem)
    {
        if (settings == null) logger.Error("{0} {1} Default values will be used!", logPrefix, problem);
        settings ??= new PromoAnimationSettings();
    }

    private void RegisterPlayback(bool isOn)
    {
        if (!isIcon || registeredPlayback == isOn) return;
        registeredPlayback = isOn;
        if (isOn) promoState?.IncreaseAnimationsCount();
        else promoState?.DecreaseAnimationsCount();
    }

    private void GetAnimationComponent()
    {
        (introAnimation, backgroundAnimation) = (null, null);
        if (settings!.disabled)
        {
            logger.Info("{0} GetAnimationComponent(): animation playback disabled through settings", logPrefix);
            AnimationState = State.Disabled;
            return;
        }
        try
        {
            (introAnimation, backgroundAnimation) = PromoAnimationParts.Find(Object, isIcon, settings, bundleRevision);
            logger.Info("{0} GetAnimationComponent(): Successfully initialized", logPrefix);
            AnimationState = State.Stop;
        }
        catch (PromoAnimationParts.MissingException missing)
        {
            logger.Error("{0} GetAnimationComponent() failed: {1} Animation playback is disabled", logPrefix, missing.Message);
            AnimationState = State.Disabled;
        }
    }

    private bool IsReady([CallerMemberName] string operation = "")
    {
        if (AnimationState == State.Disabled) logger.Info("{0} {1}() won't be started: animation playback is disabled", logPrefix, operation);
        if (AnimationState == State.Init) logger.Error("{0} {1}() call is prohibited. Call Init() or RefreshSettings() first!", logPrefix, operation);
        return AnimationState is not (State.Disabled or State.Init);
    }

    private void StopAnimationRun()
    {
        // Whoever waits for its end may be a routine of this component, too.
        StopRoutine(run);
        introAnimation?.Stop();
        backgroundAnimation?.Stop();
        AnimationState = State.Stop;
    }

    private void Reset(Action callback, IEnumerator steps, [CallerMemberName] string operation = "")
    {
        if (!IsReady(operation))
        {
            callback();
            return;
        }
        logger.Info("{0} {1}() started", logPrefix, operation);
        StopAnimationRun();
        run = StartRoutine(Run());

        IEnumerator Run()
        {
            AnimationState = State.Reset;
            while (steps.MoveNext()) yield return steps.Current;
            AnimationState = State.Stop;
            callback();
        }
    }
}
