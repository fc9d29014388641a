using Vuro.Painting;
using Vuro.ToolKit.Sounds;

namespace Game;

/// <summary>A hand that glides along the lines when the child does not know what to do.</summary>
public sealed class PaintableHintAnimator : Behaviour
{
    private const int HandQueue = 4500;

    /// <summary>Of the hand that taps at a tool: how often a second, and how far it lifts, in units of the screen.</summary>
    private const float TapsPerSecond = 1.2f, TapHeight = 26;

    /// <summary>Nearer to the lower edge than this, in units of the screen, the hand turns until it comes from the side; else it would be cut off.</summary>
    private const float RoomForHand = 260;

    public Transform HelpHand = null!;

    /// <summary>Shows the hand, in front of all buttons; none for the camera through which is painted.</summary>
    public Camera? HandCamera;

    /// <summary>Comes with the hand.</summary>
    public AudioClip? Sound;

    public bool HelpHandEnabled = true;

    /// <summary>Seconds without a touch.</summary>
    public float AutoShowDelay = 3;

    /// <summary>Only until the first painting has ended.</summary>
    public bool HelpHandOneDetail = true;

    /// <summary>No hint once more than this is painted.</summary>
    public float DisableOnCompleteness;

    /// <summary>Handed on to <see cref="PaintableHintAnimation"/>.</summary>
    public bool OutsideUseFade = true;

    /// <inheritdoc cref="OutsideUseFade"/>
    public Vector2 OutsidePoint = new(0.5f, -0.05f);

    /// <inheritdoc cref="OutsideUseFade"/>
    public float LerpSpeed = 0.5f, FadeDistance = 0.1f, FadeDuration = 0.3f;

    /// <summary>The tool that is to be taken first, if the one in hand leads nowhere.</summary>
    [NotStored] public Func<Transform?>? ToolToTake;

    private PaintableHintAnimation hintAnimation = null!;
    private double hintWaitTime;
    private Renderer? hintRenderer;
    private Vector3 handScale;
    private float restingSize;
    private PaintController? paint;

    /// <summary>A tap that fills or a sticker is a touch, too.</summary>
    private bool canShowHand => paint!.Completeness <= DisableOnCompleteness && !paint.IsUserTouch && !Input.IsPointerDown;

    protected override void Start()
    {
        paint = PaintController.Instance!;
        hintAnimation = new PaintableHintAnimation(paint.Manager);
        (handScale, restingSize) = (HelpHand.LocalScale, paint.Camera?.OrthographicSize ?? 1);
        paint.Manager.Updated += OnManagerUpdate;
        paint.OnPaintingFinish += PaintControllerOnOnPaintingFinish;
    }

    protected override void OnDestroy()
    {
        if (paint == null) return;
        paint.Manager.Updated -= OnManagerUpdate;
        paint.OnPaintingFinish -= PaintControllerOnOnPaintingFinish;
    }

    private void PaintControllerOnOnPaintingFinish(IReadOnlyCollection<PaintableObject> finished)
    {
        if (HelpHandOneDetail) HelpHandEnabled = false;
    }

    private void OnManagerUpdate()
    {
        if (!HelpHandEnabled || !paint!.CanPaint || !canShowHand)
        {
            hintAnimation.Stop();
            hintWaitTime = Time.Now;
            hintRenderer?.Enabled = false;
            return;
        }
        hintRenderer ??= HelpHand.Object.GetComponentInChildren<Renderer>(includeInactive: true);
        var wasActive = hintAnimation.IsActive;
        var isDue = !wasActive && Time.Now > hintWaitTime + AutoShowDelay;
        if (isDue && hintRenderer != null && ToolToTake?.Invoke() is { } tool)
        {
            TapAt(tool, hintRenderer);
            return;
        }
        if (isDue)
        {
            hintAnimation.Restart();
            Audio.PlaySound(Sound);
            wasActive = true;
        }
        (hintAnimation.OutsideUseFade, hintAnimation.OutsidePoint) = (OutsideUseFade, OutsidePoint);
        (hintAnimation.LerpSpeed, hintAnimation.FadeDistance, hintAnimation.FadeDuration) = (LerpSpeed, FadeDistance, FadeDuration);
        hintAnimation.Update(Time.Delta);
        if (wasActive && !hintAnimation.IsActive) hintWaitTime = Time.Now;
        if (hintRenderer != null) Show(hintRenderer);
    }

    private void TapAt(Transform tool, Renderer renderer)
    {
        if (!renderer.Enabled) Audio.PlaySound(Sound);
        renderer.Enabled = true;
        var lift = MathF.Abs(MathF.Sin((float)(Time.Now - hintWaitTime) * MathF.PI * TapsPerSecond)) * TapHeight;
        // Tools lie at an edge, which would cut it off.
        var (side, scale) = WindowLayout.IsLying(tool) ? (1, handScale with { Y = -handScale.Y }) : (-1, handScale with { X = -handScale.X });
        (HelpHand.LocalScale, HelpHand.LocalEulerAngles) = (scale, default);
        HelpHand.Position = (tool.Position + new Vector3(lift, lift, 0) * side) with { Z = HelpHand.Position.Z };
        SetRendererQueueAndAlpha(renderer, 1);
    }

    private void Show(Renderer renderer)
    {
        renderer.Enabled = hintAnimation.LerpFactor >= 0;
        if (!renderer.Enabled) return;
        var (start, end, way) = (hintAnimation.StartState, hintAnimation.EndState, hintAnimation.LerpFactor);
        Vector3 position;
        float alpha;
        if (hintAnimation.UseFade)
            (position, alpha) = way <= 0.5f ? (start.Position, HintStateAlpha(start) * (0.5f - way) * 2) : (end.Position, HintStateAlpha(end) * (way - 0.5f) * 2);
        else
        {
            way = Numbers.Clamp01(way);
            position = Vector3.Lerp(start.Position, end.Position, way);
            alpha = Numbers.Lerp(HintStateAlpha(start), HintStateAlpha(end), way);
        }
        if (paint!.Camera is not { } camera) return;
        if (HandCamera is { } own)
        {
            (position, HelpHand.LocalScale) = (own.ScreenToWorld(camera.WorldToScreen(position)), handScale);
            var room = position.Y - (own.Transform.Position.Y - own.OrthographicSize);
            // Outside, where its way begins, it hangs down out of sight.
            HelpHand.LocalEulerAngles = room < 0 ? default : new Vector3(0, 0, 90 * (1 - Numbers.Clamp01(room / RoomForHand)));
        }
        // As large on the screen however near the camera is.
        else HelpHand.LocalScale = handScale * (camera.OrthographicSize / restingSize);
        HelpHand.Position = position with { Z = HelpHand.Position.Z };
        SetRendererQueueAndAlpha(renderer, alpha);
    }

    private static float HintStateAlpha(in PaintableHintAnimationState state) => (1 - state.Completeness) * (1 - state.Accuracy);

    /// <summary>Above everything that is being painted, and above the buttons.</summary>
    private void SetRendererQueueAndAlpha(Renderer renderer, float alpha)
    {
        var material = renderer.Material!;
        material.RenderQueue = HandQueue;
        if (renderer is SpriteRenderer flat) flat.Color = flat.Color.WithAlpha(alpha);
        else material.Color = material.Color.WithAlpha(alpha);
    }
}
