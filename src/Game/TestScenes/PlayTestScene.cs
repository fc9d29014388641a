using Vuro.Engine;
using Vuro.Scenes;
using Vuro.ToolKit.LegacyInput;
using CharacterType = Game.ItemOrCharacterBehaviour.CharacterType;

namespace Game;

/// <summary>The play zone alone, with an animal and items that are painted already. The way home leads into it again.</summary>
public static class PlayTestScene
{
    /// <param name="chosen">An animal, or one of its items to begin with.</param>
    public static void Build(CharacterType chosen)
    {
        ServicesInstaller.InstallBindings();
        var interfaceCamera = GameCameras.Add();
        new SceneObject("Input").AddComponent<InputMT>();
        new SceneObject("Events").AddComponent<EventSystem>();

        var animal = Enum.Parse<CharacterType>(chosen.ToString().Split('_')[0]);
        var character = CharacterBuilder.Build(Resources.Load<CharacterSheet>(CharacterBuilder.PathOf(animal))!);
        var play = PlayZoneBuilder.Build(interfaceCamera);
        play.StartHome += static (_, _) => Scenes.Load(Scenes.Active.Name);
        new SceneObject("Begin").AddComponent<Beginning>().Set(play, character, Array.Find(character.GetItems(), i => i.RemoteSettingsIndex == chosen));
    }

    /// <summary>Everything must be awake before the play zone begins.</summary>
    private sealed class Beginning : Behaviour
    {
        private PlayModule play = null!;
        private CharacterBehaviour character = null!;
        private ItemBehaviour? item;

        public void Set(PlayModule play, CharacterBehaviour character, ItemBehaviour? item) => (this.play, this.character, this.item) = (play, character, item);

        protected override void Start()
        {
            QuickPainting.Paint(character.Object);
            character.SaveParent();
            item?.SaveParent();
            play.Initialize(new PlayModuleTransitionData(new SelectedCharacterOrItemEventArgs(character, item), new PlayModuleData()));
        }
    }
}
