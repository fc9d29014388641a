using Vuro.ToolKit.Sounds;

namespace Game;

/// <summary>Plays the sounds that a figure's clips ask for with their events "Hear" and "Say".</summary>
public sealed class FigureSounds : Component
{
    /// <param name="call">The text is the sound's name, the number its speed where it differs.</param>
    public void Hear(AnimationEvent call) => Hear(call.Text, call.Float);

    public void Say(AnimationEvent call) => Say(call.Text, call.Float);

    /// <param name="speed">0 is as it was recorded.</param>
    public void Hear(string sound, float speed = 0) =>
        Audio.PlaySound(sound, speed: speed > 0 ? speed : 1, groupName: PlayAudioAtEnterBehaviour.GroupName_Character);

    /// <summary>One of the animal's own sounds: "Hello" or "Merry".</summary>
    public void Say(string sound, float speed = 0)
    {
        if (Object.GetComponentInParent<CharacterBehaviour>() is { } animal) Hear(animal.RemoteSettingsIndex + sound, speed);
    }
}
