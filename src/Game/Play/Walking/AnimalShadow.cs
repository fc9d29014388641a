namespace Game;

/// <summary>Stays on the ground under an animal's feet, narrower while it jumps.</summary>
public sealed class AnimalShadow : Behaviour
{
    /// <summary>The jump, in units, at which half of the shadow is left.</summary>
    private const float HalfHeight = 300;

    /// <summary>Seconds in which it spreads out at first.</summary>
    private const float SpreadTime = 0.4f;

    /// <summary>Behind all that stands on the ground, in front of the pictures of the zone.</summary>
    private const float Depth = 60;

    private Animator? animator;
    private Vector2 middle;
    private float scale, spread;

    public void Follow(CharacterBehaviour character)
    {
        Object.SetActive(!character.Swims);
        if (character.Swims || animator == character.Animator) return;
        animator = character.Animator;
        middle = animator.GetComponent<Figure>()!.Sheet.Center;
        scale = Transform.LocalScale.Y;
        Transform.SetParent(character.Transform, keepWorldPlacement: false);
    }

    protected override void LateUpdate()
    {
        if (!animator.IsAlive()) return;
        var figure = animator.Transform;
        // Seen from the animal's place, since the figure may sit on something that moves.
        var ground = Transform.Parent!;
        // Its middle, which stays above the shadow also in a somersault.
        var body = ground.InverseTransformPoint(figure.TransformPoint(new Vector3(middle, 0)));
        var size = scale * figure.WorldScale.Y / ground.WorldScale.Y;
        var behind = animator.Behind.Y;
        var jump = MathF.Max(body.Y + behind, 0);
        Transform.LocalPosition = new Vector3(body.X - middle.X, -middle.Y - behind, 0);
        Transform.Position += new Vector3(0, 0, Depth);
        spread = MathF.Min(spread + Time.Delta / SpreadTime, 1);
        Transform.LocalScale = new Vector3(spread * size * HalfHeight / (HalfHeight + jump), size, 1);
    }
}
