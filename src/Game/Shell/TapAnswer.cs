using Vuro.Engine;
using Vuro.ToolKit.Sounds;

namespace Game;

/// <summary>Lets a part of an animal answer a tap with its movement and a small sound.</summary>
public sealed class TapAnswer : Behaviour
{
    private void OnMouseDownMT()
    {
        var (trigger, sound) = GetComponent<FigurePart>()?.Touch switch
        {
            "Head" => ("Head", "Giggle"),
            "Body" => ("Body", "HamsterMerry"),
            "ArmLeft" => ("Left_Arm", "HamsterHello"),
            "ArmRight" => ("Right_Arm", "HamsterHello"),
            "LegLeft" => ("Left_Foot", "Boing"),
            "LegRight" => ("Right_Foot", "Boing"),
            _ => ("Tail", "Pop"),
        };
        Object.GetComponentInParent<Animator>()?.SetTrigger(trigger);
        Audio.PlaySound(sound);
    }
}
