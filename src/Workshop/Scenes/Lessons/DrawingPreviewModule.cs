using Game;
using Vuro.Drawing.CameraManagement;
using Vuro.ToolKit.Core.Engine.Extensions;
using Vuro.ToolKit.Scenario;

namespace Workshop;

/// <summary>Shows each picture as the camera of its lesson frames it, and plays the lesson.</summary>
public sealed class DrawingPreviewModule : Behaviour
{
    private const string LAST_PERS_INDEX = "LastPersindex";
    private static readonly int DrawFlag = Animator.StringToHash("DRAW");

    /// <summary>The share of the free room that a picture fills.</summary>
    private const float ShownSize = 0.8f;

    /// <summary>Templates of all that has a lesson.</summary>
    public SceneObject[] characters = [];

    public CharacterSwitcherPresenter switcher = null!;
    public DrawingUISystem drawingUISystem = null!;
    public BannersBehaviour banners = null!;

    private int index;
    private SceneObject? character, scenario;

    protected override void Start()
    {
        if (characters.Length == 0) return;
        switcher.OnPrevPressed += (_, _) => Go(-1);
        switcher.OnNextPressed += (_, _) => Go(1);
        switcher.OnReplayPressed += (_, _) => Replay();
        drawingUISystem.ShowUI();
        index = Math.Clamp(EnginePreferences.GetInt(LAST_PERS_INDEX), 0, characters.Length - 1);
        Load();
    }

    protected override void OnPause(bool paused)
    {
        if (paused) SavePlace();
    }

    protected override void OnQuit() => SavePlace();

    // Another scene may take this one's place as well.
    protected override void OnDestroy() => SavePlace();

    private void SavePlace() => EnginePreferences.Set(LAST_PERS_INDEX, index);

    private void Go(int step)
    {
        index = (index + step + characters.Length) % characters.Length;
        Load();
    }

    private void Load()
    {
        PreviousNextPaintController.Cleanup();
        Destroy(character);
        Destroy(scenario);
        var template = characters[index];
        switcher.SetText($"{template.Name}  {index + 1}/{characters.Length}");
        character = template.Copy(active: true);
        scenario = character.Transform.Find("DRAW")!.Object;
        if (FocusOn.GetInstance() is not { } framing) return;
        banners.SetBanners(isItem: false);
        framing.ObjectsForFocus = LessonFocus.Of(scenario.GetComponent<ScenarioPlayer>()!);
        framing.UseUISpace = true;
        framing.ObjectSpace = framing.ObjectSpaceSmall = ShownSize;
        framing.TransitionDuration = 0;
        framing.StartFlying();
        // One that was shown goes along to the new picture.
        if (FocusOnExtensions.RemoveDebugLines()) framing.DrawDebugLines();
    }

    private void Replay()
    {
        Load();
        // Items have an animal that looks on; here they are alone.
        ScenarioPlayer.SetObjVar("character", character!.GetComponentInChildren<Animator>()?.Object, addBrackets: true);
        // An animal that is not being drawn hears nothing of its lesson, which would wait for it.
        character.GetComponent<CharacterBehaviour>()?.Animator.SetBool(DrawFlag, true);
        scenario = scenario!.Copy(scenario.Transform.Parent, active: true);
        scenario.GetComponent<ScenarioPlayer>()!.Enabled = true;
    }
}
