using System.Collections;
using Vuro.ToolKit.StandardMenus;

namespace Game;

/// <content>Another animal was chosen: the easel's page turns.</content>
public sealed partial class StartModule
{
    private Routine? paginationRoutine;
    private bool startsAfterTurn;

    /// <summary>What the child asked for last, and what the page is turning to.</summary>
    private CharacterBehaviour? nextCharacter, comingCharacter;

    private void PaginationOnClick(object? sender, SelectedCharacterOrItemEventArgs e)
    {
        // Overtaken before its page was turned, nobody will ever see it.
        if (nextCharacter != null && nextCharacter != comingCharacter) Destroy(nextCharacter.Object);
        nextCharacter = e.Character;
        startsAfterTurn = false;
        ButtonWidget.ResetTouchInProcess();
        paginationRoutine ??= StartRoutine(TurnPages());
    }

    private IEnumerator TurnPages()
    {
        SetFidgeting(false);
        itemsContainer.HideItems();
        SetClickEnabled(false);
        promo?.ChangePromo();
        while (!itemsContainer.Animator.CurrentState.IsTag("Hidden")) yield return null;
        ReturnItemsToCharacter(null);
        LeafOver(nextCharacter!);
    }

    private void LeafOver(CharacterBehaviour character)
    {
        comingCharacter = character;
        StartRoutine(easel.LeafOver(character, () =>
        {
            currentCharacter = character;
            if (nextCharacter != character) LeafOver(nextCharacter!);
            else OnLeafOverEnd();
        }));
    }

    private void OnLeafOverEnd()
    {
        itemsContainer.SetItems(currentCharacter);
        itemsContainer.ShowItems();
        LetFidget();
        SetClickEnabled(true);
        nextCharacter = comingCharacter = null;
        paginationRoutine = null;
        if (startsAfterTurn) StartDrawing(null);
    }
}
