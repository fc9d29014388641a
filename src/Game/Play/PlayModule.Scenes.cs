using System.Collections;
using Vuro.Drawing.CameraManagement;
using static Game.ItemCellBehaviour;

namespace Game;

/// <content>The touch game, and the scenes with items between its rounds.</content>
public sealed partial class PlayModule
{
    /// <summary>Seconds without a touch, and of the animal's own rest between the things that it does by itself.</summary>
    private const float QuietBeforeHint = 5, StillBeforeHint = 0.6f;

    private TimelinePlayer? playableDirector;
    private SceneObject? acceleratorHintObject;
    private Routine? touchGame, explaining;

    private void ItemsPresenterOnClickPlay(object? sender, ItemCellEventArgs e)
    {
        handHint.DisableHint(HandHelperController.HintType.PlayItem);
        (playItem, playCell) = (e.cell.Item, e.cell);
        StartPlayWithItem();
        StartRoutine(WalkInView());
    }

    private IEnumerator WalkInView()
    {
        yield return StartRoutine(FollowCharacter());
        WalkToItem();
    }

    /// <summary>The item grows for its scene, and all else makes way.</summary>
    private void StartPlayWithItem()
    {
        // The round before may still have been about to begin.
        StopRoutine(touchGame);
        StopRoutine(explaining);
        AcceleratorHintController.Close(acceleratorHintObject);
        itemsPresenter.HideItems(playCell!);
        moveController.IsMovingEnabled = false;
        handHint.EnableHint = false;
        moveController.MovingToTargetEnded += EndMovingToItem;
        playItem!.ScaleToInitialSize();
    }

    private void WalkToItem() => moveController.MoveToTarget(CalculateCharacterPositionForItem());

    private void EndMovingToItem(object? sender, EventArgs e)
    {
        moveController.MovingToTargetEnded -= EndMovingToItem;
        StartRoutine(BeginScene());
    }

    private IEnumerator BeginScene()
    {
        // Where the animal had only a step to go, the item still grows.
        while (playItem!.GetComponent<ItemPlaySizeController>() is { IsWhole: false }) yield return null;
        playCell!.RemoveItemFromCell();
        PlayTimeline();
    }

    private void PlayTimeline()
    {
        followCamera.Enabled = false;
        playItem!.Object.SetActive(true);
        playableDirector = playItem.Object.GetComponentInChildren<TimelinePlayer>();
        playCharacter.EnableRuntimeController(false);
        playItem.EnableRuntimeController(false);
        FrameScene(playItem, FlightTime);
        if (playableDirector == null)
        {
            EndScene();
            return;
        }
        playableDirector.Stopped += OnEndTimeline;
        playableDirector.Enabled = true;
        playableDirector.Play();
        if (!playableDirector.IsPlaying) OnEndTimeline(playableDirector);
    }

    private void OnEndTimeline(TimelinePlayer player)
    {
        player.Stopped -= OnEndTimeline;
        player.Enabled = false;
        EndScene();
    }

    private void EndScene()
    {
        playCell!.AddItemToCell(playItem!);
        itemsPresenter.ShowItems(playCell);
        FrameCharacter();
        playCharacter.SimplifyItem(playItem!, true, () =>
        {
            StartTouchGame();
            moveController.ResetRigidbodyPosition();
        });
        TryShowBeforeGameAds();
        playModuleData.IncreaseTimelineFinishedNumber();
    }

    private void StartTouchGame() => touchGame = StartRoutine(BeginTouchGame());

    private IEnumerator BeginTouchGame()
    {
        playCharacter.EnableRuntimeController(true);
        playItem?.EnableRuntimeController(true);
        yield return StartRoutine(FollowCharacter());
        moveController.IsMovingEnabled = true;
        handHint.EnableHint = true;
        explaining = StartRoutine(ExplainTilting());
    }

    /// <summary>Once its own flight is over, the view stays with the animal.</summary>
    private IEnumerator FollowCharacter()
    {
        while (isGrowing || FocusOn.GetInstance() is { IsFlying: true }) yield return null;
        followCamera.OrthographicSize = Camera.Main?.OrthographicSize ?? followCamera.OrthographicSize;
        followCamera.GetComponent<FollowCameraHelper>()!.SetDeadZone();
        followCamera.Enabled = true;
    }

    /// <summary>The panel interrupts nobody: it comes once the animal has done something and then stood still for a while, with room beside it.</summary>
    private IEnumerator ExplainTilting()
    {
        var (hasActed, quiet, still) = (playItem != null, 0f, 0f);
        for (var hasRoom = false; !hasRoom;)
        {
            yield return null;
            if (!acceleratorHint.IsNeeded) yield break;
            hasActed |= !moveController.IsStandingStill;
            quiet = Input.IsPointerDown ? 0 : quiet + Time.Delta;
            still = moveController.IsStandingStill ? still + Time.Delta : 0;
            if (!hasActed || quiet < QuietBeforeHint || still < StillBeforeHint || !handHint.IsResting) continue;
            // Without room it waits for the next quiet moment: by then the animal may be elsewhere.
            hasRoom = acceleratorHint.FindRoom(playCharacter.Animator.Object, itemsPresenter.Object);
            quiet = 0;
        }
        acceleratorHintObject = acceleratorHint.Show()!;
        acceleratorHint.ShowAnimal(acceleratorHintObject, playCharacter);
        handHint.EnableHint = false;
        // Whoever touches the animal beside the panel wants to see what it does.
        var isPlaying = false;
        EventHandler play = (_, _) => isPlaying = true;
        moveController.Touched += play;
        moveController.Dragged += play;
        moveController.MovedByMouse += play;
        while (acceleratorHintObject.IsAlive() && !AcceleratorHintController.IsKnown && !isPlaying) yield return null;
        moveController.Touched -= play;
        moveController.Dragged -= play;
        moveController.MovedByMouse -= play;
        AcceleratorHintController.Close(acceleratorHintObject);
        handHint.EnableHint = true;
    }
}
