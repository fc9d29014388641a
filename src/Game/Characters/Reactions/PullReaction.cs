using Vuro.ToolKit.LegacyInput;

namespace Game;

/// <summary>Lets something give way to the finger that pulls a part, and spring back when the finger lets go.</summary>
public sealed class PullReaction : Behaviour
{
    /// <summary>How far it gives way at most, in units, and how stiff and how sluggish the spring is.</summary>
    private const float Reach = 90, Stiffness = 260, Damping = 13;

    public Transform? moved;

    /// <summary>How much of the way upwards it goes along with; a head must stay on its neck.</summary>
    public float upwards = 1;

    private BodyPartBehaviour part = null!;
    private Animator animator = null!;
    private BodyPartsController controller = null!;
    private Vector2 away, speed, added;
    private Vector3 written;
    private Vector3? grip;

    protected override void Wake()
    {
        part = GetComponent<BodyPartBehaviour>()!;
        animator = GetComponentInParent<Animator>()!;
        controller = GetComponentInParent<BodyPartsController>()!;
        part.BodyPartDragged += OnDragged;
    }

    protected override void OnDestroy() => part.BodyPartDragged -= OnDragged;

    private void OnDragged(object? sender, BodyPartBehaviour.BodyPartEventArgs e)
    {
        // An animal that is being painted must not follow the finger.
        if (e.isDragging && grip == null && controller.IsIdle) grip = InputMT.mousePosition;
        if (e.isDragging || grip == null) return;
        grip = null;
        animator.GetComponent<FigureSounds>()?.Hear("Boing");
    }

    protected override void LateUpdate()
    {
        if (moved == null || animator.Controller == null || grip == null && away == default && added == default) return;
        var step = MathF.Min(Time.Delta, 1 / 30f);
        speed += ((Goal() - away) * Stiffness - speed * Damping) * step;
        away += speed * step;
        if (grip == null && away.LengthSquared() + speed.LengthSquared() < 1) away = speed = default;
        Place(moved);
    }

    /// <summary>Comes on top of what clips make of the place. Where none has written it anew, the last addition is still in it.</summary>
    private void Place(Transform target)
    {
        var place = target.LocalPosition;
        if (place.X == written.X) place.X -= added.X;
        if (place.Y == written.Y) place.Y -= added.Y;
        added = away;
        target.LocalPosition = written = place + new Vector3(away, 0);
    }

    /// <summary>The farther the finger goes, the less of it follows.</summary>
    private Vector2 Goal()
    {
        if (grip is not { } start || Camera.Main is not { } camera) return default;
        var pull = camera.ScreenToWorld(InputMT.mousePosition) - camera.ScreenToWorld(start);
        var way = new Vector2(pull.X * MathF.Sign(animator.Transform.WorldScale.X), pull.Y);
        way *= Reach / (Reach + way.Length());
        return way.Y > 0 ? way with { Y = way.Y * upwards } : way;
    }
}
