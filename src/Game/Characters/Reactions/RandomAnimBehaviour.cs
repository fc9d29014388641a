namespace Game;

/// <summary>
/// Says what an object does by itself; when, <see cref="RandomAnimationBehaviour"/> and the play zone say. It belongs to a group of
/// states: each time the animator enters it, one of its variants is chosen and written to "RandomNum". Every variant comes once
/// before any comes again.
/// </summary>
public sealed class RandomAnimBehaviour : StateBehaviour
{
    private static readonly int RandomNum = Animator.StringToHash("RandomNum");

    [Stored] private int randomRange;
    private int random;
    private readonly List<int> playedAnimations = [];

    public void SetRandomRange(int value) => randomRange = value;

    protected override void OnEnter()
    {
        if (playedAnimations.Count >= randomRange) playedAnimations.Clear();
        do random = Host.Random.Next(randomRange);
        while (playedAnimations.Contains(random));
        playedAnimations.Add(random);
        Animator.SetInteger(RandomNum, random);
    }
}
