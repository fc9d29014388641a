namespace Game;

/// <summary>
/// Says when its object does something by itself at home: after some seconds of quiet, while that is wished. What it does then,
/// <see cref="RandomAnimBehaviour"/> chooses.
/// </summary>
public sealed class RandomAnimationBehaviour : Behaviour
{
    private static readonly int Random = Animator.StringToHash("Random");

    [Stored] private float silenceTimeToAnimate = 5;
    [Stored] private bool enableRandomAnimation;
    private float silenceTime;
    private Animator? animator;

    public bool EnableRandomAnimation
    {
        set
        {
            silenceTime = 0;
            enableRandomAnimation = value;
        }
    }

    protected override void Start() => animator = GetComponent<Animator>();

    protected override void Update()
    {
        if (!enableRandomAnimation) return;
        silenceTime += Time.Delta;
        if (silenceTime < silenceTimeToAnimate) return;
        animator?.SetTrigger(Random);
        silenceTime = 0;
    }
}
