namespace Vuro.ToolKit.StandardMenus;

/// <summary>A background whose canvas stretches it; only the title has to be put onto its band.</summary>
public sealed class FullscreenDialogBackgroundEngineUI : FullscreenDialogBackgroundBase
{
    public Canvas? BackgroundCanvas;

    public override void UpdateLayout(Rect cameraRect)
    {
        if (HeaderText.Transform is { } title && HeaderBackground is { } band) title.Transform.LocalPosition = band.LocalPosition;
    }

    public override void UpdateSortingOrder(int sortingOrder)
    {
        if (BackgroundCanvas != null) BackgroundCanvas.SortingOrder = sortingOrder;
    }
}
