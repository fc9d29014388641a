using Vuro.ToolKit.Sounds;

namespace Game;

/// <summary>An animal that goes away falls silent.</summary>
public sealed class FadeAudioForCharacter : Behaviour
{
    protected override void OnDisable() => AudioController.GetGroup(PlayAudioAtEnterBehaviour.GroupName_Character).FadeAll(0.2f, -1);
}
