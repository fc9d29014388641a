using Vuro.Engine;
using Vuro.Scenes;
using Vuro.ToolKit.LegacyInput;
using CharacterType = Game.ItemOrCharacterBehaviour.CharacterType;

namespace Game;

/// <summary>The drawing screen alone. After the lesson, and on the way home, it begins again.</summary>
public static class DrawTestScene
{
    /// <param name="chosen">An animal or an item.</param>
    public static void Build(CharacterType chosen)
    {
        ServicesInstaller.InstallBindings();
        var interfaceCamera = GameCameras.Add();
        new SceneObject("Input").AddComponent<InputMT>();
        new SceneObject("Events").AddComponent<EventSystem>();
        var animal = Enum.Parse<CharacterType>(chosen.ToString().Split('_')[0]);
        var character = CharacterBuilder.Build(Resources.Load<CharacterSheet>(CharacterBuilder.PathOf(animal))!);
        var draw = DrawBuilder.Build(interfaceCamera);
        draw.StartHome += static (_, _) => Scenes.Load(Scenes.Active.Name);
        draw.StartPlay += static _ => Scenes.Load(Scenes.Active.Name);
        new SceneObject("Begin").AddComponent<Beginning>().Begin = () =>
        {
            character.SaveParent();
            draw.Initialize(new SelectedCharacterOrItemEventArgs(character, Array.Find(character.GetItems(), i => i.RemoteSettingsIndex == chosen)));
        };
    }

    /// <summary>Everything must be awake before the lesson begins.</summary>
    private sealed class Beginning : Behaviour
    {
        [NotStored] public Action Begin = null!;

        protected override void Start() => Begin();
    }
}
