using Vuro.Installers;
using Vuro.ToolKit.LegacyInput;
using CharacterType = Game.ItemOrCharacterBehaviour.CharacterType;

namespace Game;

/// <summary>All that a screen needs to run alone: services, cameras, input, and an animal with its items.</summary>
internal static class TestStage
{
    /// <param name="chosen">An animal, or one of its items to begin with.</param>
    /// <param name="buildScreen">Builds the screen for the interface's camera and says how it begins.</param>
    public static void Build(CharacterType chosen, Func<Camera, Action<SelectedCharacterOrItemEventArgs>> buildScreen)
    {
        ServicesInstaller.InstallBindings();
        var (_, interfaceCamera) = GameCameras.Add();
        new SceneObject("Input").AddComponent<InputMT>();
        new SceneObject("Events").AddComponent<EventSystem>();
        var animal = Enum.Parse<CharacterType>(chosen.ToString().Split('_')[0]);
        var character = CharacterBuilder.Build(Resources.Load<CharacterSheet>(CharacterBuilder.PathOf(animal))!);
        var begin = buildScreen(interfaceCamera);
        new SceneObject("Begin").AddComponent<Beginning>().Begin = () =>
        {
            character.SaveParent();
            begin(new SelectedCharacterOrItemEventArgs(character, Array.Find(character.GetItems(), i => i.RemoteSettingsIndex == chosen)));
        };
    }

    /// <summary>Everything must be awake before the screen begins.</summary>
    private sealed class Beginning : Behaviour
    {
        [NotStored] public Action Begin = null!;

        protected override void Start() => Begin();
    }
}
