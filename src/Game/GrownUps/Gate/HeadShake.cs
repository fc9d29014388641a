using Vuro.ToolKit.StandardMenus.ParentalGate.UIView;

namespace Game;

/// <summary>Says no to a wrong answer.</summary>
public sealed class HeadShake : Behaviour
{
    protected override void Wake() => GetComponentInParent<ParentalGateUIView>()!.AttemptFailed += () => GetComponent<ClipAnimation>()!.Play();
}
