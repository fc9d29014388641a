/*
 * Steps through animals, items and their animations, and plays the chosen one. The buttons all
 * work on one place, currentPers and currentAnim, and a move writes the labels anew. Play runs as
 * a routine and holds isPlaying meanwhile, so that the place cannot change under it. The public
 * fields must be filled before Start runs.
 */
using System.Collections;
using System.Globalization;
using Game;
using Vuro.Drawing.CameraManagement;

namespace Workshop;

/// <summary>Plays what each animal and item can do. The last number of an item is the scene that it plays with its animal.</summary>
public sealed class AnimationSceneController : Behaviour
{
    private const string PlaceKey = "CurrentCharacter";

    private const float FlightTime = 0.5f;

    /// <summary>Each animal, and its items behind it.</summary>
    public PersInfo[] perses = [];

    public Label animName = null!, animNum = null!, animDur = null!;

    /// <summary>What shows while something plays, and what starts it.</summary>
    public SceneObject buttonOn = null!, buttonPlay = null!;

    private int currentPers, currentAnim;
    private bool isPlaying;

    private PersInfo Current => perses[currentPers];
    /// <summary>
    /// With an animal at 0, its items at 1 and 2 and the next animal at 3, place 2 gives the animal
    /// at 0. Last throws if no animal stands at or before the place.
    /// </summary>
    private PersInfo Head => perses.Take(currentPers + 1).Last(static p => p.Character is CharacterBehaviour);
    private bool IsItem => Current.Character is ItemBehaviour;
    /// <summary>
    /// An item with 3 states counts 4: 0 to 2 are its states, and 3 is the scene.
    /// </summary>
    private int AnimationCount => Current.States.Length + (IsItem ? 1 : 0);
    private bool IsScene => IsItem && currentAnim == Current.States.Length;
    private TimelinePlayer? Director => Current.Character.Object.GetComponentInChildren<TimelinePlayer>(includeInactive: true);

    public void NextCharacter() => GoToCharacter(1);

    public void PrevCharacter() => GoToCharacter(-1);

    public void NextAnimation() => GoToAnimation(1);

    public void PrevAnimation() => GoToAnimation(-1);

    public void PlayAnimation()
    {
        if (!isPlaying && perses.Length > 0) StartRoutine(Play());
    }

    protected override void Start()
    {
        buttonOn.SetActive(false);
        // Clamp throws when its upper bound is below the lower one, so an empty list has to return
        // first. The clamping itself is for a saved place beyond the end of the present list.
        if (perses.Length == 0) return;
        Select(Math.Clamp(EnginePreferences.GetInt(PlaceKey), 0, perses.Length - 1));
        Fly(Current.Character.Object, 0);
    }

    private void Select(int index)
    {
        if (isPlaying) return;
        // Must come before currentPers changes, because Show finds the animal and the item to hide
        // through it.
        Show(false);
        currentPers = index;
        currentAnim = 0;
        Show(true);
        QuickPainting.Paint(Head.Character.Object);
        EnginePreferences.Set(PlaceKey, index);
        UpdateLabels();
    }

    private void Show(bool isShown)
    {
        Head.Character.Object.SetActive(isShown);
        Current.Character.Object.SetActive(isShown);
    }

    private void GoToCharacter(int step)
    {
        if (perses.Length == 0) return;
        // Adding the length keeps the remainder from being negative: one step back from 0 among 5
        // gives (0 - 1 + 5) % 5 = 4.
        Select((currentPers + step + perses.Length) % perses.Length);
        Fly(Current.Character.Object, FlightTime);
    }

    private void GoToAnimation(int step)
    {
        if (isPlaying || perses.Length == 0) return;
        currentAnim = (currentAnim + step + AnimationCount) % AnimationCount;
        UpdateLabels();
    }

    private void UpdateLabels()
    {
        // A scene without a player gets an empty name and 0 s.
        var (name, duration) = IsScene ? (Director?.Timeline?.Name ?? "", Director?.Duration ?? 0) : (Current.States[currentAnim].Name, Current.States[currentAnim].Duration);
        animName.Text = $"{Current.Character.Object.Name}: {name}";
        animDur.Text = string.Create(CultureInfo.InvariantCulture, $"Animation Duration: {duration:0.##}");
        // Counts from 0, so the last of 4 shows as 3/3.
        animNum.Text = $"{currentAnim}/{AnimationCount - 1}";
        if (!IsScene) EngineLog.Message(name);
    }

    private IEnumerator Play()
    {
        isPlaying = true;
        buttonOn.SetActive(true);
        buttonPlay.SetActive(false);
        if (IsScene)
        {
            // A scene moves both by itself.
            Head.Character.EnableRuntimeController(false);
            Current.Character.EnableRuntimeController(false);
            Fly(Current.Character.GetPlayZone(), FlightTime);
            // Looked up once, so that the player switched off after the wait is the one that was
            // started before it.
            var director = Director!;
            director.Enabled = true;
            director.Play();
            yield return Wait.Seconds((float)director.Duration);
            director.Enabled = false;
            Head.Character.EnableRuntimeController(true);
            Current.Character.EnableRuntimeController(true);
        }
        else
        {
            var state = Current.States[currentAnim];
            Current.Character.Animator.Play(state.Hash);
            yield return Wait.Seconds(state.Duration);
        }
        buttonOn.SetActive(false);
        buttonPlay.SetActive(true);
        // Only here are moves and plays let in again, so the routine has to reach its end.
        isPlaying = false;
    }

    private static void Fly(SceneObject target, float time)
    {
        if (FocusOn.GetInstance() is not { } framing) return;
        framing.ObjectsForFocus = [target];
        (framing.TransitionDuration, framing.ObjectSpace, framing.ObjectSpaceSmall) = (time, 0.8f, 0.8f);
        framing.StartFlying();
    }
}

/// <summary>An animal or an item, and the states of its animator.</summary>
public sealed record PersInfo(ItemOrCharacterBehaviour Character, StateInfo[] States);

/// <param name="Duration">Seconds.</param>
public sealed record StateInfo(string Name, float Duration, int Hash);
