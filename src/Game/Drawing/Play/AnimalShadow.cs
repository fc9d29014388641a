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

    private Transform? figure;
    private float restHeight, scale, spread;

    public void Follow(CharacterBehaviour character)
    {
        figure = character.Animator.Transform;
        restHeight = figure.LocalPosition.Y;
        scale = Transform.LocalScale.Y;
        Transform.SetParent(character.Transform, keepWorldPlacement: false);
    }

    protected override void LateUpdate()
    {
        if (!figure.IsAlive()) return;
        // Seen from the animal's place, since the figure may sit on something that moves.
        var ground = Transform.Parent!;
        var feet = ground.InverseTransformPoint(figure.Position);
        var size = scale * figure.WorldScale.Y / ground.WorldScale.Y;
        var jump = MathF.Max(feet.Y - restHeight, 0);
        Transform.LocalPosition = new Vector3(feet.X, restHeight, 0);
        Transform.Position += new Vector3(0, 0, Depth);
        spread = MathF.Min(spread + Time.Delta / SpreadTime, 1);
        Transform.LocalScale = new Vector3(spread * size * HalfHeight / (HalfHeight + jump), size, 1);
    }
}
