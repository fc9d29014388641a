using Vuro.ToolKit.Sounds;

namespace Game;

/// <summary>An animal that goes away falls silent.</summary>
public sealed class FadeAudioForCharacter : Behaviour
{
    protected override void OnDisable() => AudioController.GetGroup("character_animation").FadeAll(0.2f, -1);
}
