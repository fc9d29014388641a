using System.Collections;
using Vuro.Drawing.CameraManagement;

namespace Game;

/// <content>A tap on the easel or on an item leads on to the next screen.</content>
public sealed partial class StartModule
{
    /// <summary>Shares of the screen's height.</summary>
    private const float FocusonSizeForCharacter = 0.6f, FocusonSizeForItem = 0.4f;

    /// <summary>Leaves room below for the choice between drawing and playing.</summary>
    private const float FocusonVposForPainted = 0.13f;

    private const float FlightTime = 0.5f, TimeToNextModule = 1;

    private static readonly int Up = Animator.StringToHash("Up");

    private void EaselOnClick(object? sender, EventArgs e)
    {
        // Who pushes the strip to another animal means that one, also while it still glides.
        selectScroll.Settle();
        if (nextCharacter == null) StartDrawing(null);
        else startsAfterTurn = true;
    }

    private void ItemsContainerOnClick(object? sender, ItemContainerCellBehaviour.ItemContainerCellEventArgs e) => StartDrawing(e.Cell);

    private void StartDrawing(ItemContainerCellBehaviour? cell)
    {
        if (AppState.instance.uiViewMode != 0) return;
        AudioDirector.FadeVoice();
        SelectedCharacterOrItemEventArgs chosen;
        // An animal must be painted before its items.
        if (cell?.Item is { } item && currentCharacter.IsPainted())
        {
            cell.BiggerItem();
            chosen = new(currentCharacter, item);
            FlyTo(item, FocusonSizeForItem);
        }
        else
        {
            itemsContainer.HideItems();
            easel.MakeBigger();
            chosen = new(currentCharacter);
            FlyTo(currentCharacter, FocusonSizeForCharacter);
        }
        StartRoutine(WaitOnLaunchNextModule(TimeToNextModule, chosen));
    }

    private static void FlyTo(ItemOrCharacterBehaviour target, float size)
    {
        // It may be hiding or jumping just now.
        target.Animator.Rest();
        FocusOn.GetInstance()?.LookAt(FlightTime, size, vpos: target.IsPainted() ? FocusonVposForPainted : 0, objects: target.Object);
    }

    private IEnumerator WaitOnLaunchNextModule(float time, SelectedCharacterOrItemEventArgs e)
    {
        SetClickEnabled(false);
        pagination.Keep(currentCharacter);
        pagination.Click -= PaginationOnClick;
        itemsContainer.Click -= ItemsContainerOnClick;
        easel.Click -= EaselOnClick;
        SetFidgeting(false);
        buttonsContainerAnimator.SetTrigger(Up);
        using (AppState.instance.LockWidgets()) yield return Wait.Seconds(time);
        // Now that nothing moves. Should the program be killed, the child still finds the animal where it was.
        EnginePreferences.Save();
        ReturnItemsToCharacter(e.Item);
        StartChoose.Raise(this, e);
        // Last, since a figure that is off for a moment starts anew, and would be seen to jump.
        Object.SetActive(false);
    }

    private void ReturnItemsToCharacter(ItemBehaviour? exceptThis)
    {
        foreach (var item in currentCharacter.GetItems())
        {
            if (item == exceptThis) continue;
            item.ReturnParent(false);
            item.Object.SetActive(false);
        }
    }
}
