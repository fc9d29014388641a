using static Game.BodyPartBehaviour;

namespace Game;

/// <summary>Lets an animal answer when its parts are tapped and pulled. It sits beside the animator.</summary>
public sealed class BodyPartsController : Component
{
    private static readonly Dictionary<BodyPart, int> Taps = new()
    {
        [BodyPart.Head] = Animator.StringToHash("Head"),
        [BodyPart.Body] = Animator.StringToHash("Body"),
        [BodyPart.ArmLeft] = Animator.StringToHash("Left_Arm"),
        [BodyPart.ArmRight] = Animator.StringToHash("Right_Arm"),
        [BodyPart.LegLeft] = Animator.StringToHash("Left_Foot"),
        [BodyPart.LegRight] = Animator.StringToHash("Right_Foot"),
        [BodyPart.Tail] = Animator.StringToHash("Tail"),
    };

    private static readonly Dictionary<BodyPart, int> Pulls = new()
    {
        [BodyPart.Head] = Animator.StringToHash("Head_Drag"),
        [BodyPart.Body] = Animator.StringToHash("Body_Drag"),
    };

    private Animator animator = null!;

    /// <summary>Any part was tapped or pulled, whether the animal answers or not.</summary>
    public event EventHandler? BodyPartTouched, BodyPartDragged;

    /// <summary>The animal rests, and answers.</summary>
    public bool IsIdle => !animator.IsInTransition && animator.CurrentState.IsTag("Start");

    protected override void Wake()
    {
        animator = GetComponent<Animator>()!;
        foreach (var part in Object.GetComponentsInChildren<BodyPartBehaviour>())
        {
            part.BodyPartTouched += OnBodyPartTouched;
            part.BodyPartDragged += OnBodyPartDragged;
        }
    }

    private void OnBodyPartTouched(object? sender, BodyPartEventArgs e)
    {
        if (IsIdle) animator.SetTrigger(Taps[e.bodyPart]);
        BodyPartTouched.Raise(this, EventArgs.Empty);
    }

    private void OnBodyPartDragged(object? sender, BodyPartEventArgs e)
    {
        // A pull begins only at rest, but always ends.
        if ((IsIdle || !e.isDragging) && Pulls.TryGetValue(e.bodyPart, out var pull)) animator.SetBool(pull, e.isDragging);
        BodyPartDragged.Raise(this, EventArgs.Empty);
    }
}
