using Vuro.Engine;
using Vuro.ToolKit.Sounds;

namespace Game;

/// <summary>Plays the sounds that a figure's clips ask for with their events "Hear" and "Say".</summary>
public sealed class FigureSounds : Component
{
    private const float Natural = 1;

    /// <param name="call">The text is the sound's name, the number its speed where it differs.</param>
    public void Hear(AnimationEvent call) => Play(call.Text, call.Float);

    /// <summary>One of the animal's own sounds: "Hello" or "Merry".</summary>
    public void Say(AnimationEvent call)
    {
        if (Object.GetComponentInParent<CharacterBehaviour>() is { } animal) Play(animal.RemoteSettingsIndex + call.Text, call.Float);
    }

    private static void Play(string sound, float speed) =>
        Audio.PlaySound(sound, speed: speed > 0 ? speed : Natural, groupName: PlayAudioAtEnterBehaviour.GroupName_Character);
}
