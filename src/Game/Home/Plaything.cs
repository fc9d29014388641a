namespace Game;

/// <summary>Only there for fun: its animator acts when it is touched.</summary>
public sealed class Plaything : Component
{
    private static readonly int Touch = Animator.StringToHash("Touch");

    private void OnMouseDownMT() => GetComponent<Animator>()!.SetTrigger(Touch);
}
