namespace Vuro.ToolKit.StandardMenus;

/// <summary>What lies behind a dialog, over the whole picture.</summary>
public abstract class FullscreenDialogBackgroundBase : Behaviour
{
    /// <summary>Pressed by the back key.</summary>
    public ButtonWidget? EscapeButton;

    /// <summary>Takes the place of the dialog's own, together with the dialog's frame.</summary>
    public ButtonWidget? CloseButton;

    public Transform? Background, HeaderBackground;

    [NotStored] public HeaderTextData HeaderText;

    /// <param name="RenderedValues">The room that the text needs.</param>
    public readonly record struct HeaderTextData(RectTransform? Transform, Vector2 RenderedValues);

    /// <param name="cameraRect">What the camera sees, in the background's own space.</param>
    public virtual void UpdateLayout(Rect cameraRect) { }

    public virtual void UpdateSortingOrder(int sortingOrder) { }
}
