using System.Collections;
using Vuro.Drawing.CameraManagement;
using static Game.ItemCellBehaviour;

namespace Game;

/// <content>The touch game, and the scenes with items between its rounds.</content>
public sealed partial class PlayModule
{
    private TimelinePlayer? playableDirector;
    private SceneObject? acceleratorHintObject;
    private Routine? touchGame;

    private void ItemsPresenterOnClickPlay(object? sender, ItemCellEventArgs e)
    {
        handHint.DisableHint(HandHelperController.HintType.PlayItem);
        (playItem, playCell) = (e.cell.Item, e.cell);
        StartPlayWithItem();
    }

    /// <summary>The animal walks to its item.</summary>
    private void StartPlayWithItem()
    {
        // The round before may still have been about to begin.
        StopRoutine(touchGame);
        if (acceleratorHintObject.IsAlive()) Destroy(acceleratorHintObject);
        itemsPresenter.HideItems(playCell!);
        moveController.IsMovingEnabled = false;
        handHint.EnableHint = false;
        moveController.MovingToTargetEnded += EndMovingToItem;
        playItem!.ScaleToInitialSize();
        moveController.MoveToTarget(CalculateCharacterPositionForItem());
    }

    private void EndMovingToItem(object? sender, EventArgs e)
    {
        moveController.MovingToTargetEnded -= EndMovingToItem;
        playCell!.RemoveItemFromCell();
        // The empty place closes, so that the item pops up there after its scene.
        playItem!.DoHide(playCell.Object);
        PlayTimeline();
    }

    private void PlayTimeline()
    {
        followCamera.Enabled = false;
        playItem!.Object.SetActive(true);
        playableDirector = playItem.Object.GetComponentInChildren<TimelinePlayer>();
        playCharacter.EnableRuntimeController(false);
        playItem.EnableRuntimeController(false);
        Frame(playItem.GetPlayZone(), FlightTime);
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
        itemsPresenter.ShowItems();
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
        while (isGrowing || FocusOn.GetInstance() is { IsFlying: true }) yield return null;
        acceleratorHintObject = acceleratorHint.Show();
        if (acceleratorHintObject != null) acceleratorHint.ShowAnimal(acceleratorHintObject, playCharacter);
        while (acceleratorHintObject.IsAlive()) yield return null;
        moveController.IsMovingEnabled = true;
        handHint.EnableHint = true;
        followCamera.OrthographicSize = Camera.Main?.OrthographicSize ?? followCamera.OrthographicSize;
        followCamera.GetComponent<FollowCameraHelper>()!.SetDeadZone();
        followCamera.Enabled = true;
    }
}
