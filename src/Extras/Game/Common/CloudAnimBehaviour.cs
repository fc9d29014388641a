namespace Game;

/// <summary>Gives each run of its state a speed and a direction of its own.</summary>
public sealed class CloudAnimBehaviour : StateBehaviour
{
    private static readonly int Speed = Animator.StringToHash("Speed");

    [Stored] private float speedMax;

    protected override void OnEnter() => Animator.SetFloat(Speed, (Host.Random.NextSingle() * 2 - 1) * speedMax);
}
